import type { ChangeRequestUser, Colleague } from '@/api/shiftsChangeService'
import { candidatesOf } from './candidates'

const colleague = (id: number, name: string) => ({ id, name, services: [{ name: 'Nurse' }] }) as Colleague
const asked = (user: Colleague) =>
  ({ adopter_user_id: user.id, adopter_user: user, status_id: 1, created_at: '2024-05-02 14:05' }) as ChangeRequestUser

const BANANA = colleague(1, 'Banana')
const ANVIL = colleague(2, 'ANVIL')
const PEAR = colleague(3, 'Pear')
const ARM = colleague(4, 'Ärt')

test('colleagues stand by name with their answers, also those who may not be asked any more', () => {
  const candidates = candidatesOf([PEAR, ARM, BANANA], [asked(BANANA), asked(ANVIL)])
  expect(candidates.map(({ name, status_id }) => [name, status_id])).toEqual([
    ['ANVIL', 1],
    ['Banana', 1],
    ['Pear', undefined],
    ['Ärt', undefined],
  ])
})

test('a search counts for all of them', () => {
  const found = candidatesOf([PEAR, BANANA], [asked(ANVIL)], 'An')
  expect(found.map(({ name }) => name)).toEqual(['ANVIL', 'Banana'])
})
