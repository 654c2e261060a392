// What the pages with fixed content show.

export type WorkHours = { label: string; value: number | null }

/**
 * The hours are a list and not named fields, so their order matters: the settings page takes them
 * apart by position.
 */
export type DemoTalent = {
  id: string
  name: string
  position: string
  photo: string
  shifts: string[]
  tackedWorkHours: WorkHours[]
}

/**
 * Times are plain texts that are shown as they stand; nothing here parses or compares them.
 */
type Span = { from: string; to: string }

/**
 * Type and duration belong together: a flexible break has a length as text, a range has a start
 * and an end.
 */
export type DemoShift = {
  id: string
  schedule: Span
  scheduleInfo: { type: 'flexible'; duration: string } | { type: 'range'; duration: Span }
  location: string
}

/**
 * The days must run from Mon to Sun, since Workforce matches them by index and doesn't look at the
 * day.
 */
export type DemoPosition = {
  id: string
  position: string
  assignedColor: string
  hasPCIcon: boolean
  workforceNeedPerDay: { day: string; workforce: number }[]
}

/**
 * Null stands for a figure that isn't set, as in hours(49, null, 10), where the maximum shows as
 * '-'. The labels are React keys in the list of talents and must differ.
 */
const hours = (min: number | null, max: number | null, overtime: number | null): WorkHours[] => [
  { label: 'Min hr/week', value: min },
  { label: 'Max hr/week', value: max },
  { label: 'Overtime hr/week', value: overtime },
]

/**
 * All three talents share this one array, so changing it in place would change each of them.
 */
const SHIFTS = ['morning', 'afternoon', 'evening']

export const TALENTS: DemoTalent[] = [
  { id: '1', name: 'Maja Lind', position: 'Manager', photo: '', shifts: SHIFTS, tackedWorkHours: hours(49, null, 10) },
  { id: '2', name: 'Nils Ahl', position: 'Secretary', photo: '', shifts: SHIFTS, tackedWorkHours: hours(49, 49, 10) },
  {
    id: '3',
    name: 'Olga Rask',
    position: 'Supervisor',
    photo: '',
    shifts: SHIFTS,
    tackedWorkHours: hours(49, 49, null),
  },
]

const DAY_SHIFT = { from: '9:00am', to: '5:00pm' }

export const DEMO_SHIFTS: DemoShift[] = [
  {
    id: '1',
    schedule: DAY_SHIFT,
    scheduleInfo: { type: 'flexible', duration: '1hr' },
    location: 'Storgatan 12, Norrvik',
  },
  { id: '2', schedule: DAY_SHIFT, scheduleInfo: { type: 'flexible', duration: '1hr' }, location: 'Harbour Canteen' },
  {
    id: '3',
    schedule: { from: '2:00am', to: '9:00pm' },
    scheduleInfo: { type: 'range', duration: { from: '1:00pm', to: '2:00pm' } },
    location: 'Parkgatan 4, Norrvik',
  },
]

export const WEEKDAYS = ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun']

/**
 * One number for each entry of WEEKDAYS, in the same order: index 2 gives 62 for Wed. A day
 * without a number would count as 0. The three positions share the resulting list.
 */
const NEED = [5, 10, 62, 0, 1, 13, 26]
const workforceNeedPerDay = WEEKDAYS.map((day, index) => ({ day, workforce: NEED[index] ?? 0 }))

export const POSITIONS: DemoPosition[] = [
  { id: '1', position: 'Cashier', assignedColor: '#BFE29D', hasPCIcon: true, workforceNeedPerDay },
  { id: '2', position: 'Supervisor', assignedColor: '#ECCAAB', hasPCIcon: true, workforceNeedPerDay },
  { id: '3', position: 'Manager', assignedColor: '#F4B3B3', hasPCIcon: false, workforceNeedPerDay },
]

/**
 * The first entry is preselected on the page for a new shift. Each text may occur only once, as
 * the drop-down uses it as key.
 */
export const LOCATIONS = [
  'Storgatan, Norrvik',
  'Parkgatan, Norrvik',
  'Lundgatan, Norrvik',
  'Kyrkogatan, Norrvik',
  'Skolgatan, Norrvik',
  'Hamngatan, Osthamn',
  'Strandvägen, Osthamn',
  'Fiskargatan, Osthamn',
]
