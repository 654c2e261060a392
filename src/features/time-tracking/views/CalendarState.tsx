import { View } from 'react-native'
import { NotLoaded } from '@/ui'
import type { CalendarProps } from './calendar'

/** Above the days: says that something couldn't be had. What is known stays below it. */
export const CalendarState = ({ query }: Pick<CalendarProps, 'query'>) =>
  query.error && !query.isFetching ? (
    <View>
      <NotLoaded error={query.error} onReload={query.refetch} />
    </View>
  ) : null
