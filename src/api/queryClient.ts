import { QueryClient } from '@tanstack/react-query'

const MINUTE = 60_000

/** The one cache of server data. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: MINUTE,
      gcTime: MINUTE,
      retry: 3,
      refetchInterval: false,
      refetchOnMount: false,
      refetchOnWindowFocus: false,
    },
  },
})
