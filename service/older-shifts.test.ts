/*
 * Takes a swap of two shifts from request to approval and checks at each stage who may act. The
 * steps build on each other: the holder asks, the colleague offers a shift in return, the holder
 * accepts it, and the customer approves. Attempts out of turn are made in between, and they must
 * leave the request usable, because the same one is carried through to the end.
 */
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

const shiftsOf = async (who: string) => {
  const { shift_managers } = (await (await service.as(who)).get('shift-managers?all=true')).body.data
  return (shift_managers as { id: number }[]).map(({ id }) => id)
}

test('two talents swap shifts of the older schedule', async () => {
  const [anna, ben, clara] = [await service.as('talent'), await service.as('talent2'), await service.as('customer')]
  const [given = 0] = await shiftsOf('talent')
  const [returned = 0] = await shiftsOf('talent2')
  const asked = { shift_manager_id: given, request_type: 1, shift_change_request_users: [{ adopter_user_id: 103 }] }
  expect((await ben.post('shift-change-requests', asked)).status).toBe(403)
  const { id } = (await anna.post('shift-change-requests', asked)).body.data.shift_change_request
  const path = `shift-change-requests/${id}`
  const acceptance = { assigned_user_id: 103, swappable_shift_manager_id: returned }

  expect((await anna.put(`${path}/accept`, acceptance)).body.message).toBe('This shift is not offered.')
  // Ben can offer only a shift of his own. This one is Anna's, so it fails, and the next offer
  // names his.
  expect((await ben.post(`${path}/offer`, { swappable_shift_manager_id: given })).body.status).not.toBe('success')
  await ben.post(`${path}/offer`, { swappable_shift_manager_id: returned })
  expect((await clara.put(`${path}/approval`, { status_id: 2 })).body.status).not.toBe('success')
  await anna.put(`${path}/accept`, acceptance)
  expect((await anna.put(`${path}/approval`, { status_id: 2 })).status).toBe(403)
  await clara.put(`${path}/approval`, { status_id: 2 })

  expect(await shiftsOf('talent')).toContain(returned)
  expect(await shiftsOf('talent')).not.toContain(given)
  expect(await shiftsOf('talent2')).toContain(given)
})
