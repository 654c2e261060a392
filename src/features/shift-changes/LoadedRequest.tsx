/*
 * Chooses what stands on a request's page: a spinner, a way to reload, the view of a cancelled
 * request, or what the caller draws.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { globalStyles, NotLoaded, SmallSpinner } from '@/ui'
import { CancelledRequest } from './reviewing/CancelledRequest'
import { isRequestCancelled } from './rules'
import type { LoadedChangeRequest } from './useChangeRequest'

/**
 * A function, so that the caller's page is built only once there is a request and needn't handle
 * its absence.
 */
type LoadedRequestProps = { loaded: LoadedChangeRequest; children: (request: BookingChangeRequest) => ReactNode }

/** A page about one request, once that is there. What was taken back looks the same everywhere. */
export function LoadedRequest({ loaded, children }: LoadedRequestProps) {
  const { request, isLoading, query } = loaded
  if (isLoading) {
    return (
      <View style={globalStyles.rowCenter}>
        <SmallSpinner />
      </View>
    )
  }
  // Asked after isLoading, as a request still on its way is missing too.
  if (!request) return <NotLoaded error={query.error} onReload={query.refetch} />
  if (isRequestCancelled(request)) return <CancelledRequest request={request} shift={loaded.shift} />
  return children(request)
}
