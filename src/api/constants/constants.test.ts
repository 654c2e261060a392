/*
 * Pins down three lookups among the constants, above all what they give for a key, role or name
 * that has no entry.
 */
import { bookings, leavesType, users } from '.'

test('a status that others must not know by its key has none', () => {
  const keys = ['inprogress', 'interviewing', 'started', 'rejected']
  expect(keys.map((key) => bookings.BOOKING_STATUS[key])).toEqual([7, 9, undefined, undefined])
})

test('exactly the sector admins have an entry', () => {
  // Ids without an entry give undefined and are dropped, while the names found for 5, 6 and 7
  // count as true.
  const roles = [0, 1, 2, 3, 4, 5, 6, 7, 8].filter((role) => users.ADMIN_ROLES[role])
  expect(roles).toEqual([5, 6, 7])
})

// Names match exactly, case included, so "sick" is no sick leave.
test.each([
  ['Sjuk', true, false],
  ['sick', false, false],
  ['Holiday', false, true],
  ['Semester', false, true],
  ['Föräldraledig', false, false],
  [undefined, false, false],
])('leave type %s', (leaveType, isSickLeave, isVacationLeave) =>
  expect(leavesType.getLeaveType(leaveType)).toEqual({ leaveType, isSickLeave, isVacationLeave }),
)
