/*
 * Checks the order, the filtering and the service line of candidatesOf on a handful of made-up
 * colleagues. Each test overrides just the sources it is about, and the helper turns the result
 * into short strings in which "asked" marks a row with a status.
 */
import type { ChangeRequestUser, Colleague } from '@/api/swapsAndTransfers'
import { candidatesOf } from './candidates'

const colleague = (id: number, name: string) => ({ id, name, services: [{ name: 'Nurse' }] }) as Colleague
const asked = (user: Colleague) =>
  ({ adopter_user_id: user.id, adopter_user: user, status_id: 1, created_at: '2024-05-02 14:05' }) as ChangeRequestUser

/**
 * The capitals in ANVIL matter: compared without lowering the case, a search for "An" would miss
 * it.
 */
const BANANA = colleague(1, 'Banana')
const ANVIL = colleague(2, 'ANVIL')
const PEAR = colleague(3, 'Pear')
const ARM = colleague(4, 'Ärt')

const NOTHING = { colleagues: [], asked: [], takenOff: [], keyword: '' }
const shown = (known: Partial<Parameters<typeof candidatesOf>[0]>) =>
  candidatesOf({ ...NOTHING, ...known }).map(({ name, status_id }) => (status_id ? `${name} asked` : name))

test('whoever was asked stands first, by name; the others as the server sends them', () => {
  const colleagues = [PEAR, ARM, BANANA]
  expect(shown({ colleagues, asked: [BANANA, ANVIL].map(asked) })).toEqual([
    'ANVIL asked',
    'Banana asked',
    'Pear',
    'Ärt',
  ])
})

// Pear is asked and Banana taken off, yet both are sorted into the first group; ANVIL follows
// although its name comes first.
test('no row moves when a colleague is taken off', () => {
  const colleagues = [ANVIL, BANANA, PEAR]
  expect(shown({ colleagues, asked: [asked(PEAR)], takenOff: [BANANA] })).toEqual(['Banana', 'Pear asked', 'ANVIL'])
})

test('a search leaves those out whom the server doesn’t know by that name', () => {
  expect(shown({ colleagues: [BANANA], asked: [ANVIL, PEAR].map(asked), keyword: 'An' })).toEqual([
    'ANVIL asked',
    'Banana',
  ])
})

// The ids are the lengths of the names, 5 for Nurse and 4 for Chef, so four entries come down to
// two.
test('each service of a colleague stands there once, in however many departments', () => {
  const department_talent_services = ['Nurse', 'Chef', 'Nurse', 'Chef'].map((name) => ({
    service: { id: name.length, name },
  }))
  const colleagues = [{ ...ANVIL, department_talent_services } as Colleague]
  expect(candidatesOf({ ...NOTHING, colleagues })[0]?.services).toBe('Nurse, Chef')
})
