/*
 * Pins down in which mode an existing entry is edited, and how a shift is split into work and
 * breaks. The second part feeds stretchesOf with breaks from the server and entries from the
 * device, then compares the result as short strings.
 */
import type { WorkEntry } from '@/api/workLog'
import { entryModeOf, stretchesOf } from './rules'

test.each([
  [undefined, 'mode1'],
  [{ mode_id: 3, hours: 7 }, 'mode3'],
  [{ mode_id: 4, hours: 7 }, 'mode3'],
  [{ mode_id: 4, hours: null }, 'mode2'],
] as const)('%j is entered in %s', (entry, mode) => {
  expect(entryModeOf(entry, 'mode1')).toBe(mode)
})

/**
 * stretchesOf does not read lastModified, so any number will do.
 */
const logged = (type: WorkEntry['type'], start: string, end: string | null) => ({ type, start, end, lastModified: 1 })

test.each([
  ['nothing but the check-in', [], [], ['work 22:00-']],
  ['a running break', [{ from: '23:45:00', to: null }], [], ['work 22:00-23:45', 'break 23:45-']],
  [
    'a break that the device logged later',
    [{ from: '23:45:00', to: '00:15:00' }],
    [logged('break', '23:46', null)],
    ['work 22:00-23:45', 'break 23:45-00:15', 'work 00:15-'],
  ],
  [
    'no breaks, and the device does',
    undefined,
    [logged('work', '21:59', '23:45'), logged('break', '23:45', null)],
    ['work 22:00-23:45', 'break 23:45-'],
  ],
])('where the server knows of %s', (_, breaks, log, shown) => {
  // Without breaks the field is undefined, which makes stretchesOf fall back to the log.
  const sheet = {
    check_in_time: '2027-03-01 22:00:00',
    time_sheet_breaks: breaks?.map((each, index) => ({ id: index, ...each })),
  }
  const read = (today: string) =>
    stretchesOf(sheet, log, today).map(({ type, start, end }) => `${type} ${start}-${end ?? ''}`)
  expect(read('2027-03-01')).toEqual(shown)
  // Seen a day later, the first stretch alone gains a date.
  expect(read('2027-03-02')[0]).toBe(shown[0]?.replace('22:00', '1 Mar 22:00'))
})
