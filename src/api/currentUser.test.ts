/*
 * Puts an answer into the query cache, switches the roles and checks that the answer is gone.
 */
import { updateUserSettings } from './currentUser'
import { queryClient } from './queryClient'

test('what the server told one role is not shown to another', async () => {
  queryClient.setQueryData(['talents', 7], 'for customers')
  await updateUserSettings('roles', [3, 2])
  expect(queryClient.getQueryData(['talents', 7])).toBeUndefined()
})
