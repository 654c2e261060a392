/*
 * Merges a user's unsaved form with a booking that others changed in the meantime, and checks what
 * `layOver` makes of the two. `FILLED` is the common starting point: the user's changes and the
 * others' are both laid over it, so each case names just the fields in which a side differs. The
 * second table is about an uploaded file that may or may not have reached the server. There
 * `looksLike` tells whether the user has to hear of anything.
 */
import { toDate } from '@/api/helpers/time'
import { initialForm, type BookingForm } from './form'
import { layOver, looksLike } from './layOver'

const file = (id: number) => ({ id, name: `${id}.pdf` }) as BookingForm['booking_files'][number]
const to = (recipient: string) => ({ type: 'email' as const, recipient })
const pool = (...talents: number[]) => ({
  sending_interval_minutes: 0,
  sending_interval_unit: 'min' as const,
  count_per_group: 1,
  talents,
})

/**
 * The base must hold a value for whatever a case changes, because the merge finds changes by
 * comparing with it. `on('18')` gives these same times, so a case that uses day 18 with other
 * hours leaves the day untouched.
 */
const FILLED: BookingForm = {
  ...initialForm(toDate('2027-05-14 10:00')),
  service_id: 1,
  start_date: '2027-05-18 08:00:00',
  end_date: '2027-05-18 16:00:00',
  exceptions: { 1: {}, 2: {} },
  note: 'Ring the bell.',
  internal_pool: pool(102),
  address: { id: 1, address_1: 'Parkgatan 1', town: 'Norrvik', other_instruction: '' },
  location_manager_id: 1,
  confirmation_fills: { booker_name: 'Clara', reference: '' },
  booking_files: [file(1), file(2)],
  notification_types: [to('a@brovanta.test')],
}

type Case = [kind: string, own: Partial<BookingForm>, theirs: Partial<BookingForm>, both: Partial<BookingForm>]

// In "another day and a move" the user makes the shift end one day later, which counts as a longer
// span and not as a new date. The others move it to the 20th, so it ends on the 21st. In "talents
// for the service" the whole group goes with the user, service 1 included: talents chosen for one
// service mustn't end up with another.
test.each<Case>([
  ['a note and a move', { note: 'Ring twice.' }, on('20'), { note: 'Ring twice.', ...on('20') }],
  ['an end time and a move', on('18', '08', '13'), on('20'), on('20', '08', '13')],
  ['two moves', on('19'), on('20'), on('19')],
  [
    'another day and a move',
    { end_date: '2027-05-19 16:00:00' },
    on('20'),
    { ...on('20'), end_date: '2027-05-21 16:00:00' },
  ],
  ['a start and an end', on('18', '09'), on('18', '08', '13'), on('18', '09', '13')],
  [
    'a shift that was cancelled, and one that keeps its own time',
    { exceptions: { 1: null, 2: {} } },
    { exceptions: { 1: {}, 2: { end: '13:00:00' } } },
    { exceptions: { 1: null, 2: { end: '13:00:00' } } },
  ],
  [
    'talents for the service, and another service',
    { internal_pool: pool(102, 103) },
    { service_id: 2, internal_pool: pool(104) },
    { service_id: 1, internal_pool: pool(102, 103) },
  ],
  [
    'an instruction, and another place',
    { address: { ...FILLED.address, other_instruction: 'Door 3' } },
    { address: { id: 'department', address_1: 'Storgatan 1', town: 'Norrvik' }, location_manager_id: null },
    {
      address: { id: 'department', address_1: 'Storgatan 1', town: 'Norrvik', other_instruction: 'Door 3' },
      location_manager_id: null,
    },
  ],
  [
    'two answers to the department',
    { confirmation_fills: { booker_name: 'Clara', reference: 'Ward 3' } },
    { confirmation_fills: { booker_name: 'Carl', reference: '' } },
    { confirmation_fills: { booker_name: 'Carl', reference: 'Ward 3' } },
  ],
  [
    'files and recipients that came and went',
    { booking_files: [file(2), file(3)], notification_types: [to('a@brovanta.test'), to('b@brovanta.test')] },
    { booking_files: [file(1), file(2), file(4)], notification_types: [] },
    { booking_files: [file(2), file(4), file(3)], notification_types: [to('b@brovanta.test')] },
  ],
  [
    'a change of what is settled once a talent has the booking',
    { service_id: 2, note: 'Ring twice.' },
    { status_id: 2 },
    { service_id: 1, note: 'Ring twice.', status_id: 2 },
  ],
])('%s', (_, own, theirs, both) => {
  const stored = { ...FILLED, ...theirs }
  const form = { ...FILLED, ...own }
  // `both` starts from `stored`, so a field that a case doesn't mention must come out as the
  // others left it.
  expect(layOver(form, FILLED, stored)).toEqual({ ...stored, ...both })
  // Without theirs, nothing is news to the user.
  expect(looksLike(form, layOver(form, FILLED, FILLED))).toBe(true)
})

/** On these days of May, from and to these hours. */
function on(day: string, from = '08', to = '16') {
  // A function declaration, since the table above calls it while the module loads; a `const`
  // wouldn't exist by then.
  return { start_date: `2027-05-${day} ${from}:00:00`, end_date: `2027-05-${day} ${to}:00:00` }
}

test.each<[string, Partial<BookingForm>, boolean]>([
  ['was never saved', {}, true],
  [
    'was saved, though no answer came',
    { exceptions: { 3: {}, 4: {} }, booking_files: [{ ...file(5), path: 'new' }] },
    true,
  ],
  ['was changed by others', { note: 'Ring twice.' }, false],
])('a new file is there once, and the user sees news only of others, where the booking %s', (_, stored, isKnown) => {
  // Ids 9 and 5 differ, as they do before and after saving, but the path "new" is the same, and by
  // that the merge knows the file again.
  const own = { ...FILLED, booking_files: [{ ...file(9), path: 'new' }] }
  // The base has no files, so the upload counts as the user's addition.
  const filled = { ...FILLED, booking_files: [] }
  const merged = layOver(own, filled, { ...filled, ...stored })
  expect(merged.booking_files).toHaveLength(1)
  // Shift ids 3 and 4 in place of 1 and 2 are no news, because the exceptions are compared by
  // value. A changed note is.
  expect(looksLike(own, merged)).toBe(isKnown)
})
