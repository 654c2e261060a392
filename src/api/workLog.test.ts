/*
 * Checks the work log on two levels: the pure functions in `steps`, which turn one list of entries
 * into the next, and `logStep`, which applies them to the list stored for the current app mode.
 */
import { stored } from '@/platform/storage'
import { setAppMode } from './client/currentUser'
import { logStep, steps, type WorkEntry } from './workLog'

/**
 * The offset is fixed, so the expected times hold where `format` renders this date at +01:00.
 */
const at = (time: string) => ({ at: new Date(`2025-03-12T${time}:00+01:00`), time_sheet_id: 7 })
const read = (entries: WorkEntry[]) => entries.map(({ type, start, end }) => `${type} ${start}-${end ?? ''}`)

test('a shift with a break', () => {
  // The open break is a leftover: `checkIn` ignores the entries it is given and starts a new list.
  const working = steps.checkIn([{ start: '07:00', end: null, type: 'break', lastModified: 1 }], at('08:00'))
  const resting = steps.startBreak(working, at('12:00'))
  expect(read(resting)).toEqual(['work 08:00-12:00', 'break 12:00-'])
  const resumed = steps.endBreak(resting, at('12:30'))
  expect(read(resumed)).toEqual(['work 08:00-12:00', 'break 12:00-12:30', 'work 12:30-'])
  expect(resumed[1]?.lastModified).toBe(at('12:30').at.getTime())
})

test('a shift that began on another device', () => {
  const resting = steps.startBreak([], at('12:00'))
  expect(read(resting)).toEqual(['break 12:00-'])
  expect(read(steps.endBreak(resting, at('12:30')))).toEqual(['break 12:00-12:30'])
})

test('a shift that is tried out in the sandbox leaves the log of the real one alone', async () => {
  await setAppMode('live')
  await logStep('checkIn', at('08:00'))
  // `logStep` looks up the mode at each call. From here on it writes under a key of its own, which
  // the check-out then removes.
  await setAppMode('sandbox')
  await logStep('checkIn', at('09:00'))
  await logStep('checkOut', at('10:00'))
  expect(read((await stored<WorkEntry[]>('checkinArray')) ?? [])).toEqual(['work 08:00-'])
})
