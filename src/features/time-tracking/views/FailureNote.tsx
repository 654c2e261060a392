import { View } from 'react-native'
import { NotLoaded } from '@/ui'
import type { CalendarProps } from './calendar'

/** Above work and leave: says that some of it couldn't be had. What is known stays below. */
export const FailureNote = ({ query }: Pick<CalendarProps, 'query'>) =>
  query.error && !query.isFetching ? (
    <View>
      <NotLoaded error={query.error} onReload={query.refetch} />
    </View>
  ) : null
