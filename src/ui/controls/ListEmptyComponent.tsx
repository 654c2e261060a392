import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { NotLoaded } from './NotLoaded'
import { Text } from './Text'

/** Where rows come from: while they are on their way nothing is said, and a failure is no empty list. */
export type RowsQuery = {
  /** Undefined until there was an answer. */
  data: unknown
  isFetching: boolean
  /** The data is of another search, until this one has its answer. */
  isPlaceholderData?: boolean
  error: unknown
  refetch: () => unknown
}

/** Whether the user waits for the rows. Those that are only read again stay as they are until then. */
export const isAwaited = ({ data, isFetching, isPlaceholderData = false }: Omit<RowsQuery, 'error' | 'refetch'>) =>
  isFetching && (data === undefined || isPlaceholderData)

type ListEmptyComponentProps = {
  text?: string
  query?: RowsQuery
  /** Say it in place of the text. */
  children?: ReactNode
}

/** What a list without rows says. */
export function ListEmptyComponent({ text, query, children }: ListEmptyComponentProps) {
  const t = useT()
  if (query && isAwaited(query)) return null
  if (query?.error) return <NotLoaded error={query.error} onReload={query.refetch} />
  if (children) return children
  return (
    <View style={{ padding: 16 }}>
      <Text size="size5" weight="medium" color="default" align="center" text={text ?? t('no_result')} />
    </View>
  )
}
