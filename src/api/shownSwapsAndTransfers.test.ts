import { steps } from './shownSwapsAndTransfers'
import type { BookingChangeRequest } from './swapsAndTransfers'

const [BEN, CLEO] = [103, 104]

/** Ben and Cleo are asked. */
const asked = {
  status_id: 1,
  assigned_user_id: null,
  booking_change_request_users: [BEN, CLEO].map((adopter_user_id) => ({ adopter_user_id, status_id: 1 })),
} as BookingChangeRequest

test.each([
  ['has accepted', [steps.accept(BEN)], BEN, 1, [1, 1]],
  ['has accepted, and then declined', [steps.accept(BEN), steps.decline(BEN)], null, 1, [3, 1]],
  ['has declined, and then accepted', [steps.decline(BEN), steps.accept(BEN)], BEN, 1, [1, 1]],
  ['has accepted, and was taken off', [steps.accept(BEN), steps.askNoMore([BEN])], null, 1, [1]],
  ['has offered a shift', [steps.offer(BEN, 3)], null, 1, [6, 1]],
])('before it is read again, a request shows that Ben %s', (_, taken, takerId, status_id, answers) => {
  const request = taken.reduce((before, step) => ({ ...before, ...step(before) }), asked)
  expect(request).toMatchObject({ assigned_user_id: takerId, status_id })
  expect(request.booking_change_request_users.map((row) => row.status_id)).toEqual(answers)
})
