// What the groups manager shows: examples, until there are groups to manage.

export type DemoGroup = { id: string; position: string; members: number; supervisors: number }

/**
 * The counts are written out by hand and have no tie to PEOPLE. The ids serve as list keys and
 * must differ.
 */
export const GROUPS: DemoGroup[] = [
  { id: '1', position: 'Junior Doctors', members: 10, supervisors: 5 },
  { id: '2', position: 'French Translator', members: 50, supervisors: 5 },
  { id: '3', position: 'Math Teacher', members: 3, supervisors: 1 },
  { id: '4', position: 'Spanish Translator', members: 18, supervisors: 5 },
  { id: '5', position: 'Software Developer', members: 108, supervisors: 20 },
  { id: '6', position: 'Nurse', members: 22, supervisors: 6 },
  { id: '7', position: 'Call Center Agent', members: 32, supervisors: 12 },
]

export type DemoPerson = { id: string; name: string; position: string }

/**
 * The number ends the id, so person(1, ...) gets '65ad16ad61'. Lists use the id as key, so no
 * number may come twice in one list.
 */
const person = (number: number, name: string, position: string): DemoPerson => ({
  id: `65ad16ad6${number}`,
  name,
  position,
})

/**
 * Holds numbers 1 to 4; CANDIDATES goes on from 5 to 8. With a fifth person here, its index + 5
 * has to grow too, or two ids would be equal.
 */
export const PEOPLE = [
  person(1, 'Maja Lind', 'Ward Manager'),
  person(2, 'Nils Ahl', 'Nurse'),
  person(3, 'Olga Rask', 'Translator'),
  person(4, 'Per Holm', 'Teacher'),
]

/** Everybody twice: enough for a list that scrolls. */
export const CANDIDATES = [...PEOPLE, ...PEOPLE.map(({ name, position }, index) => person(index + 5, name, position))]

export const MODIFIED_DATE = '2021-02-01'
