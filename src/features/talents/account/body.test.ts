/*
 * Checks what is sent for a talent's account, both after an edit and for a new one. The edits
 * start from one saved record, lay a few changes of the form over it, and are mostly compared with
 * the whole body that an untouched form gives, so a field that gets lost fails a case too. They
 * pass through JSON first, because a field that is undefined disappears there.
 */
import type { Talent } from '@/api/users'
import { changedAccount, formOf, newAccount, type AccountForm } from './body'

/**
 * Holds more than the form shows: a change of the street has to keep the id, the second line, the
 * town and the postcode.
 */
const HOME = { id: 5, address: 'Lundgatan 1', address_2: 'c/o Ros', town: 'Norrvik', postcode: '12345' }
const CABIN = { ...HOME, id: 6, address: 'Storgatan 2' }
const offered = (service_id: number) => ({ service_id, department_id: 1, service: null })

/**
 * Service 2 stands first and is the one that the form shows, while the only answer belongs to
 * service 1. Replacing the shown service must therefore leave that answer alone.
 */
const SAVED = {
  id: 102,
  name: 'Anna',
  email: 'anna@brovanta.test',
  username: 'anna',
  dob: '1990-05-17',
  gender: 'female',
  roles: [2, 3],
  services: [{ id: 2 }, { id: 1 }],
  department_talent_services: [offered(1), offered(2)],
  department_talent_answers: [
    { service_id: 1, department_id: 1, service_question_id: 11, service_question_answer_id: 111 },
  ],
  talent_departments: [
    { id: 1, name: 'Elm Ward', company_id: 10 },
    { id: 2, name: 'Oak Ward', company_id: 10 },
  ],
  user_addresses: [HOME, CABIN],
} as unknown as Talent

/** As the server gets it. */
const sentOf = (saved: Talent, changes: Partial<AccountForm> = {}) =>
  JSON.parse(JSON.stringify(changedAccount(saved, { ...formOf(saved, 7), ...changes })))

/**
 * Has no avatar_file and no municipality_id, since both are undefined when nothing is picked. The
 * active department 7 is missing too: it counts just for a talent whose list of departments is
 * empty.
 */
const UNCHANGED = {
  active: true,
  enabled: true,
  force_verify: true,
  type: 3,
  id: 102,
  roles: [2, 3],
  name: 'Anna',
  email: 'anna@brovanta.test',
  username: 'anna',
  dob: '1990-05-17',
  gender: 'female',
  company_id: 10,
  departments: [1, 2],
  services: [
    { id: 2, questions: [] },
    { id: 1, questions: [{ question_id: 11, answer_ids: [111] }] },
  ],
  addresses: [HOME, CABIN],
}

// Department 3 is added to 1 and 2, while 2 is there already and changes nothing. Service 4 takes
// the place of the shown 2; picking 1 drops 2 and doesn't list 1 twice. A picture without a name
// is called after the username.
test.each<[Partial<AccountForm>, object]>([
  [{}, {}],
  [{ name: 'Anna Ros' }, { name: 'Anna Ros' }],
  [{ gender: 'other' }, { gender: 'other' }],
  [{ address: 'Lundgatan 1 B' }, { addresses: [{ ...HOME, address: 'Lundgatan 1 B' }, CABIN] }],
  [{ departments: 3 }, { departments: [1, 2, 3] }],
  [{ departments: 2 }, {}],
  [{ services: 4 }, { services: [{ id: 4, questions: [] }, UNCHANGED.services[1]] }],
  [{ services: 1 }, { services: [UNCHANGED.services[1]] }],
  [{ picture: { key: 'abc', name: '' } as AccountForm['picture'] }, { avatar_file: { key: 'abc', name: 'anna' } }],
])('with %j changed the talent keeps all else', (changes, sent) => {
  expect(sentOf(SAVED, changes)).toEqual({ ...UNCHANGED, ...sent })
})

// The columns are the fields that weren't read, what is sent differently, and what must be absent.
// Unread answers leave out `questions`, which is not the same as an empty list: that would say
// there are none.
test.each<[(keyof Talent)[], object, string[]]>([
  [['roles'], { roles: [3] }, []],
  [['talent_departments'], {}, ['departments', 'company_id']],
  [['services', 'department_talent_services'], {}, ['services']],
  [['department_talent_answers'], { services: [{ id: 2 }, { id: 1 }] }, []],
  [['user_addresses'], {}, ['addresses']],
  [['gender'], {}, ['gender']],
])('where %j wasn’t read, nothing of it is taken away', (unread, sent, missing) => {
  // Undefined stands for "not read". An empty list would mean "read, and there is nothing".
  const saved = { ...SAVED, ...Object.fromEntries(unread.map((field) => [field, undefined])) }
  // toEqual treats an undefined property like a missing one, so this takes the field out of what
  // is expected.
  const expected = { ...UNCHANGED, ...sent, ...Object.fromEntries(missing.map((field) => [field, undefined])) }
  expect(sentOf(saved)).toEqual(expected)
})

test('the blanks that keyboards leave behind a word aren’t sent, but those of a password are', () => {
  const typed = { name: 'Nina Ros ', email: 'nina@brovanta.test ', username: 'nina ', password: ' secret ' }
  const [name, email, username] = ['Nina Ros', 'nina@brovanta.test', 'nina']
  // The password has to come through with its blanks, as they may be part of it.
  expect(newAccount({ ...formOf(), ...typed })).toMatchObject({ name, email, username, password: ' secret ' })
  // An edit sends no password, so there is none to compare.
  expect(sentOf(SAVED, typed)).toMatchObject({ name, email, username })
})

test('who is in no department gets the active one', () => {
  expect(sentOf({ ...SAVED, talent_departments: [] }).departments).toEqual([7])
})

test('a new talent', () => {
  const picture = { key: 'abc', name: '' } as AccountForm['picture']
  // Doesn't pass through JSON, so the ids that weren't picked show as null here, whereas an edit
  // leaves them out.
  expect(
    newAccount({ ...formOf(), username: 'nina', departments: 1, services: 2, address: 'Ny gata 3', picture }),
  ).toEqual({
    ...{ active: true, enabled: true, force_verify: true, roles: [3], type: 3 },
    ...{ name: '', email: '', username: 'nina', dob: '', gender: 'male', password: '', password_confirmation: '' },
    ...{ municipality_id: null, company_id: null, departments: [1], services: [{ id: 2, questions: {} }] },
    ...{ address: 'Ny gata 3', addresses: [{ address: 'Ny gata 3' }], avatar_file: { key: 'abc', name: 'nina' } },
  })
})
