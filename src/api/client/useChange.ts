// What the user sends has a name. By this and its payload it is known, wherever the record is shown, as long as it is on
// its way.
import { useMutation, useMutationState, type MutationKey, type UseMutationOptions } from '@tanstack/react-query'

export function useChange<Answer, Failure = Error, Payload = void, Before = unknown>(
  name: string,
  options: Omit<UseMutationOptions<Answer, Failure, Payload, Before>, 'mutationKey'>,
) {
  const mutationKey = [name]
  return { ...useMutation({ ...options, mutationKey }), mutationKey }
}

/**
 * The payloads of all changes of this kind that have no answer yet, whichever page has sent them. `isPending` knows those
 * of its own component alone: a page that was left and opened anew would offer them again.
 */
export const useUnderway = <Payload>({ mutationKey }: { mutationKey: MutationKey; variables?: Payload }) =>
  useMutationState({
    filters: { mutationKey, exact: true, status: 'pending' },
    select: ({ state }) => state.variables as Payload,
  })
