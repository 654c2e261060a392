import { QueryClient } from '@tanstack/react-query'

const MINUTE = 60_000

/** The one cache of server data. */
export const queryClient = new QueryClient({
  defaultOptions: {
    // Offline a change fails at once, as on phones: the user learns it instead of waiting.
    mutations: { networkMode: 'always' },
    queries: {
      staleTime: MINUTE,
      gcTime: MINUTE,
      retry: 3,
      refetchInterval: false,
      // A screen that opens again shows what is here, unless a change made that stale meanwhile.
      refetchOnMount: (query) => query.state.isInvalidated,
      refetchOnWindowFocus: false,
    },
  },
})
