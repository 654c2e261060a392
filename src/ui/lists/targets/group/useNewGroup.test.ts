/*
 * Drives the hook through one whole form: an empty first step, a valid one, a save without
 * members, and a save that the handler answers with `false`.
 */
import { act, renderHook } from '@testing-library/react-native'
import { setMessageHost } from '@/platform/messages'
import { useNewGroup } from './useNewGroup'

// Jest lifts this above the imports, so the hook gets an empty list of services without a request.
jest.mock('@/api/services', () => ({ useFetchServicesList: () => ({ data: { list: [] } }) }))

test('a group needs a title, a service and members; a refused one stays as it was typed and can be sent again', async () => {
  const showToast = jest.fn()
  setMessageHost({ showToast, ask: jest.fn() })
  const handleCreateGroup = jest.fn().mockResolvedValue(false)
  const { result } = renderHook(() => useNewGroup({ handleCreateGroup }))
  // Looks the handler up anew on each call, since each render makes new ones that close over the
  // latest draft.
  const run = (action: keyof typeof result.current.eventHandlers, value?: unknown) =>
    act(async () => (result.current.eventHandlers[action] as (value?: unknown) => unknown)(value))

  await run('goNext')
  expect(result.current.states).toMatchObject({ step: 1, errors: { groupTitle: 'Please enter group name' } })
  await run('setName', 'Nights')
  await run('setService', 7)
  await run('goNext')
  await run('save')
  expect(showToast).toHaveBeenLastCalledWith(expect.objectContaining({ text2: 'No talent selected' }))

  // The second 5 takes the first one out again. The remaining 17, 4 and 9 are expected in
  // ascending order, as they are object keys.
  for (const id of [17, 4, 9, 5, 5]) await run('toggleMember', { id, name: `Talent ${id}` })
  await run('save')
  expect(handleCreateGroup).toHaveBeenCalledWith({
    members: [4, 9, 17],
    name: 'Nights',
    service_id: 7,
    supervisors: [],
  })
  expect(result.current.states).toMatchObject({ step: 2, isBusy: false, draft: { name: 'Nights', service_id: 7 } })
})
