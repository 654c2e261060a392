import { MutationCache, QueryClient } from '@tanstack/react-query'
import { withdrawToast } from '@/platform/messages'
import { nameOf, tellUnclaimed } from './failures'
import { queryCache } from './journal'

/** How long what was read counts as what is. */
export const MINUTE = 60_000

/** The one cache of server data. */
export const queryClient = new QueryClient({
  queryCache,
  mutationCache: new MutationCache({
    onMutate: (_variables, { options }) => withdrawToast(nameOf(options)),
    onError: (failure, _variables, _result, { meta, options }) =>
      tellUnclaimed(failure, { ...meta, name: nameOf(options) }),
  }),
  defaultOptions: {
    // Offline, requests fail in the browser as they do on phones: the user learns it instead of waiting.
    mutations: { networkMode: 'always' },
    queries: {
      networkMode: 'always',
      // Others change things too, and nobody tells. What is older is read again when it comes into sight, when the app
      // comes back to the front, and when there is a network again; until then it is shown as it was.
      staleTime: MINUTE,
      // With that mode of network the library's own default is false.
      refetchOnReconnect: true,
      gcTime: MINUTE,
      // Asking again helps where no answer came. A refusal, thrown as it came, would be the same.
      retry: (failures, error) => error instanceof Error && failures < 3,
      // What couldn't be read anew doesn't stay old until its page is left.
      refetchInterval: ({ state }) => state.data !== undefined && state.isInvalidated && 10_000,
      // Results are handed on whole: whoever gets one may be the first to read its `error`.
      notifyOnChangeProps: 'all',
    },
  },
})
