import { NotLoaded, Spinner } from '@/ui'

type MissingProps = {
  query: { isFetching: boolean; error: unknown; refetch: () => unknown }
  /** Why there is nothing although the server has answered. */
  text?: string
}

/** Stands where a record belongs that isn't there: it is on its way, or can be asked for again. */
export const Missing = ({ query, text }: MissingProps) =>
  query.isFetching ? <Spinner /> : <NotLoaded error={query.error ?? text} onReload={query.refetch} />
