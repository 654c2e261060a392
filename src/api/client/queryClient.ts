import { MutationCache, QueryClient } from '@tanstack/react-query'
import { tellUnclaimed } from './failures'

const MINUTE = 60_000

/** The one cache of server data. */
export const queryClient = new QueryClient({
  mutationCache: new MutationCache({
    onError: (failure, _variables, _result, { meta = {} }) => tellUnclaimed(failure, meta),
  }),
  defaultOptions: {
    // Offline, requests fail in the browser as they do on phones: the user learns it instead of waiting.
    mutations: { networkMode: 'always' },
    queries: {
      networkMode: 'always',
      // What was read stays good until a change makes it stale; but much may have happened while nobody heard of it.
      staleTime: Infinity,
      refetchOnReconnect: ({ state }) =>
        state.status === 'error' || Date.now() - state.dataUpdatedAt > MINUTE ? 'always' : true,
      gcTime: MINUTE,
      // Asking again helps where no answer came. A refusal, thrown as it came, would be the same.
      retry: (failures, error) => error instanceof Error && failures < 3,
      refetchInterval: false,
      // A screen that opens again shows what is here, unless a change made that stale meanwhile.
      refetchOnMount: (query) => query.state.isInvalidated,
      refetchOnWindowFocus: false,
    },
  },
})
