import type { Talent } from '@/api/users'
import { changedAccount, formOf, newAccount } from './body'

const SAVED = {
  id: 102,
  name: 'Anna',
  email: 'anna@brovanta.test',
  username: 'anna',
  dob: '1990-05-17',
  gender: 'female',
  roles: [2, 3],
  services: [{ id: 1 }, { id: 2 }, { id: 3 }],
  departments: [],
  talent_departments: [{ id: 1, name: 'Elm Ward', company_id: 10 }],
  user_addresses: [
    { id: 5, address: 'Lundgatan 1', address_2: '', town: 'Norrvik', postcode: '12345' },
    { id: 6, address: 'Storgatan 2', address_2: '', town: 'Norrvik', postcode: '12345' },
  ],
} as unknown as Talent

const before = formOf(SAVED, 1)
const change = (changes: Partial<typeof before>) => changedAccount({ ...before, ...changes }, { saved: SAVED, before })

test('a changed e-mail address costs the talent nothing else', () => {
  const sent = change({ email: 'new@brovanta.test' })
  expect(sent).toMatchObject({ id: 102, email: 'new@brovanta.test', dob: '1990-05-17', roles: [2, 3], company_id: 10 })
  for (const field of ['services', 'departments', 'addresses', 'address', 'password', 'municipality_id']) {
    expect(sent).not.toHaveProperty(field)
  }
})

test('the blanks that keyboards leave behind a word aren’t sent, but those of a password are', () => {
  const typed = { name: 'Nina Ros ', email: 'nina@brovanta.test ', username: 'nina ', password: ' secret ' }
  const [name, email, username] = ['Nina Ros', 'nina@brovanta.test', 'nina']
  expect(newAccount({ ...formOf(), ...typed })).toMatchObject({ name, email, username, password: ' secret ' })
  expect(change(typed)).toMatchObject({ name, email, username })
})

test('who never gave a gender isn’t made a man', () => {
  const saved = { ...SAVED, gender: undefined }
  const form = formOf(saved)
  expect(changedAccount(form, { saved, before: form })).not.toHaveProperty('gender')
})

test.each([
  [{ services: 4 }, { services: [4, 2, 3].map((id) => ({ id, questions: {} })) }],
  [{ services: 3 }, { services: [3, 2].map((id) => ({ id, questions: {} })) }],
  [{ departments: 2 }, { departments: [2] }],
  [{ address: 'Ny gata 3' }, { addresses: [{ address: 'Ny gata 3' }, { id: 6, town: 'Norrvik' }] }],
])('what is chosen anew replaces what was shown, not the others: %j', (changes, sent) => {
  expect(change(changes)).toMatchObject(sent)
})

test('a new talent', () => {
  const form = { ...formOf({}, null), username: 'nina', departments: 1, services: 2, address: 'Ny gata 3' }
  expect(newAccount(form, { key: 'abc', name: '' })).toMatchObject({
    roles: [3],
    type: 3,
    municipality_id: null,
    company_id: null,
    departments: [1],
    services: [{ id: 2, questions: {} }],
    addresses: [{ address: 'Ny gata 3' }],
    avatar_file: { key: 'abc', name: 'nina' },
  })
})
