import type { HolidayRequest } from '@/api/holidays'
import { handleDays } from '../rules'
import { shownSpan } from './rules'

const asked = { request_from_date: '2023-06-05 08:00:00', request_to_date: '2023-06-09 16:00:00' }
const approved = { approved_from_date: '2023-06-06 08:00:00', approved_to_date: '2023-06-07 16:00:00' }

test.each([
  ['active', 1, 'Mon 5, Jun 2023', Object.values(asked)],
  ['active', 2, 'Tue 6, Jun 2023', Object.values(approved)],
  ['historic', 2, '05, Jun 2023', Object.values(approved)],
  ['historic', 3, '05, Jun 2023', Object.values(asked)],
] as const)('an %s request of status %i', (tab, request_status, date, span) =>
  expect(shownSpan({ ...asked, ...approved, request_status } as HolidayRequest, tab)).toMatchObject({ date, span }),
)

test('a day in the middle that was refused is not counted', () => {
  const days = [2, 3, 2, 2].map((status, index) => ({ start_date: `2023-06-0${index + 5} 00:00:00`, status }))
  const span = { approved_from_date: '2023-06-05 00:00:00', approved_to_date: '2023-06-08 23:59:00' }
  const request = { ...asked, ...span, request_status: 2, date_statuses: days } as HolidayRequest
  expect(handleDays(...shownSpan(request, 'active').span)).toBe('3 days')
})
