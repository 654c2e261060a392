/*
 * Checks which title, times and color workingRows gives a talent at noon of a fixed day. The
 * helpers build sparse records on that day, and each case adds just the fields that decide its
 * outcome. The last test covers how time sheets and bookings are merged.
 */
import type { WorkingBooking, WorkingLeave, WorkingSheet } from '@/api/users'
import { workingRows } from './rules'

const DAY = '2027-03-01'
const NOW = `${DAY} 12:00:00`
/**
 * A field with a time on that day: at('check_in_time', '08:00') gives { check_in_time: '2027-03-01
 * 08:00:00' }.
 */
const at = (name: string, time: string) => ({ [name]: `${DAY} ${time}:00` })

const sheet = (known: object) =>
  ({
    id: 1,
    talent_name: 'Anna',
    avatar_path: '',
    booking_id: 6,
    time_sheet_breaks: [],
    ...known,
  }) as unknown as WorkingSheet

/**
 * The fixed time is passed in, so the results don't depend on the clock of the machine.
 */
const rowsOf = (time_sheets: WorkingSheet[], bookings: WorkingBooking[] = [], holiday_requests: WorkingLeave[] = []) =>
  workingRows({ time_sheets, bookings, holiday_requests }, NOW)

/**
 * A null end stays null, which is what marks a break as still running.
 */
const pause = (from: string, to: string | null) => ({
  time_sheet_breaks: [{ from: `${DAY} ${from}:00`, to: to && `${DAY} ${to}:00` }],
})
const clocked = { ...at('check_in_time', '08:00'), ...at('check_out_time', '11:30') }

// Each case ends with title, start, end and color. A running break wins even over a check-out, and
// 11:50 to 12:10 counts because noon lies between. Times by hand replace 08:00 to 11:30 with 07:30
// to 11:00 and keep the row green, where a check-out by the clock alone turns it gray.
test.each([
  ['a running break', { ...clocked, ...pause('11:00', null) }, 'brv_label_on_break', '11:00', undefined, '#007AFF'],
  ['a break until soon', pause('11:50', '12:10'), 'brv_label_on_break', '11:50', '12:10', '#007AFF'],
  [
    'a break that is over',
    { ...at('check_in_time', '08:00'), ...pause('10:00', '10:15') },
    'brv_label_checked_in',
    '08:00',
    undefined,
    '#219653',
  ],
  [
    'a check-out that was forgotten',
    { check_in_time: '2027-02-27 21:50:00' },
    'brv_label_checked_in',
    '27 Feb 21:50',
    undefined,
    '#219653',
  ],
  ['a finished shift', clocked, 'brv_label_checked_out', '08:00', '11:30', '#A9A9A9'],
  [
    'times by hand',
    { ...clocked, ...at('actual_check_in_time', '07:30'), ...at('actual_check_out_time', '11:00') },
    'brv_label_time_logged',
    '07:30',
    '11:00',
    '#219653',
  ],
  [
    'hours without a booking',
    { booking_id: null, hours: 4 },
    'brv_label_no_hours_logged',
    'brv_label_no_booking_assigned_on_this_date',
    undefined,
    '#219653',
  ],
  ['a booking alone', at('booking_start_date', '09:00'), '', '09:00', undefined, '#219653'],
])('%s', (_, known, ...shown) => {
  const [row] = rowsOf([sheet(known)])
  expect([row?.title, row?.start, row?.end, row?.color]).toEqual(shown)
})

// Sheets and bookings are matched by booking and name together: "6 Anna" is covered by her sheet,
// "6 Ben" is not, so Ben keeps his row.
test('a time sheet hides the booking of its talent, not that of a colleague on the same booking', () => {
  const booking = (id: number, talent_name: string, status_id: number) =>
    ({ id, talent_name, booking_id: 6, start_date: NOW, end_date: NOW, booking: { status_id } }) as WorkingBooking
  // Status 2 is the one that reads as expected to work; 3 takes its label from the table of
  // booking statuses.
  const rows = rowsOf([sheet(clocked)], [booking(1, 'Anna', 2), booking(2, 'Ben', 2), booking(3, 'Cleo', 3)])
  expect(rows.map(({ name, title }) => `${name} ${title}`)).toEqual([
    'Anna brv_label_checked_out',
    'Ben brv_label_expected_to_work',
    'Cleo brv_label_started',
  ])
})
