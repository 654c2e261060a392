import type { Timesheet } from '@/api/timesheets'
import { t } from '@/i18n'
import { EMPTY, endsNextDay, formOf, markOf, problemsOf, readHours, recordOf, type EntryForm } from './rules'

const DAY = { mode: 'mode2', isNight: false, isBreakAllowed: true } as const
const NIGHT = { ...DAY, isNight: true }
const HOURS = { ...DAY, mode: 'mode3' } as const
const OWNER = { talent_id: 110, department_id: 1, mark: null, isEdit: false }

const filled = (form: Partial<EntryForm>): EntryForm => ({ ...EMPTY, date: '2025-03-04', ...form })
const SHIFT = { checkIn: '08:00', checkOut: '16:00' }

test('a night shift and its breaks go on into the next day', () => {
  const breaks = [
    { from: '23:45', to: '00:15' },
    { from: '03:00', to: '03:10' },
    { from: '', to: '' },
  ]
  expect(recordOf(filled({ checkIn: '22:00', checkOut: '06:00', breaks }), { ...NIGHT, ...OWNER })).toMatchObject({
    date: '2025-03-04',
    check_in_time: '2025-03-04 22:00',
    check_out_time: '2025-03-05 06:00',
    time_sheet_breaks: [
      { from: '2025-03-04 23:45', to: '2025-03-05 00:15' },
      { from: '2025-03-05 03:00', to: '2025-03-05 03:10' },
    ],
  })
  expect(endsNextDay('2025-03-04 22:00:00', '2025-03-05 06:00:00')).toBe(true)
  expect(endsNextDay('2025-03-04 08:00:00', '2025-03-04 16:00:00')).toBe(false)
})

test('hours are sent without times, and breaks only where they are allowed', () => {
  const record = recordOf(filled({ ...SHIFT, hours: '7,5', tags: ['Travel'] }), {
    ...HOURS,
    ...OWNER,
    isBreakAllowed: false,
    mark: 'Short-time',
    isEdit: true,
  })
  expect(record).toEqual({
    date: '2025-03-04',
    description: '',
    is_manual: true,
    booking_id: null,
    talent_id: 110,
    department_id: 1,
    projects: [],
    tags: ['Travel', 'Short-time'],
    hours: 7.5,
    check_in_type: 'work',
    approval_status_id: 1,
  })
})

test.each([
  ['7', 7],
  ['7,5', 7.5],
  ['7.25', 7.25],
  [' 8 ', 8],
  [',5', 0.5],
  ['-3', NaN],
  ['7h', NaN],
  ['1.2.3', NaN],
  ['', NaN],
])('"%s" are %d hours', (text, hours) => {
  expect(readHours(text)).toBe(hours)
})

const END_FIRST = 'brv_label_end_time_must_be_greater_than_start_time'

test.each([
  ['all well', SHIFT, DAY, []],
  ['nothing filled in', {}, DAY, []],
  ['the end first', { checkIn: '08:00', checkOut: '07:59' }, DAY, [END_FIRST]],
  ['the end first, at night', { checkIn: '22:00', checkOut: '06:00' }, NIGHT, []],
  ['no number', { hours: 'abc' }, HOURS, ['brv_label_hours_must_be_number']],
  [
    'each wrong break',
    {
      breaks: [
        { from: '12:00', to: '' },
        { from: '', to: '13:00' },
        { from: '14:00', to: '13:00' },
        { from: '14:00', to: '14:10' },
      ],
    },
    DAY,
    ['Break End Time is required', 'Break Start Time is required', 'End time must be greater than start time'],
  ],
  ['breaks that nobody sees', { breaks: [{ from: '12:00', to: '' }] }, { ...DAY, isBreakAllowed: false }, []],
])('%s', (_, form, circumstances, problems) => {
  expect(problemsOf(filled(form), circumstances)).toEqual(problems)
})

test.each([
  [{ checkIn: '08:00', checkOut: '16:15' }, DAY, null],
  [{ checkIn: '08:00', checkOut: '16:16' }, DAY, 'Overtime'],
  [{ checkIn: '08:00', checkOut: '15:44' }, DAY, 'Short-time'],
  [{ checkIn: '22:00', checkOut: '06:00' }, NIGHT, null],
  [{ checkIn: '08:00' }, DAY, null],
  [{ hours: '7,5' }, HOURS, 'Short-time'],
  [{ hours: '9' }, HOURS, 'Overtime'],
  [{ hours: 'x' }, HOURS, null],
])('%j against 480 booked minutes: %s', (form, circumstances, mark) => {
  expect(markOf(filled(form), { booked_minutes: 480 }, circumstances, t)).toBe(mark)
})

const stored = {
  date: '2025-03-04',
  check_in_time: '2025-03-04 22:00:00',
  check_out_time: '2025-03-05 06:00:00',
  hours: null,
  time_sheet_breaks: [{ id: 1, from: '23:45:00', to: '00:15:00' }],
  booking_id: 50,
  projects: ['Training'],
  tags: ['Travel', 'Övertid', 'Overtime'],
  description: 'Busy',
} as Timesheet

test('an edit begins with what is stored, without the mark of any language', () => {
  expect(formOf(stored)).toEqual({
    date: '2025-03-04',
    booking_id: 50,
    checkIn: '22:00',
    checkOut: '06:00',
    hours: '',
    breaks: [{ from: '23:45', to: '00:15' }],
    projects: ['Training'],
    tags: ['Travel'],
    description: 'Busy',
  })
})
