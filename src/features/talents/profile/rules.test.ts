/*
 * Checks what is sent when a profile is saved, by turning a made-up user into a draft and that
 * into a request body. The small builders make service and answer records; the cases cover merged
 * services, fields that must be absent, and addresses.
 */
import type { User } from '@/api/client/currentUser'
import { draftOf, profileBody, typedAddress } from './rules'

const service = (id: number) => ({ id, name: `Service ${id}`, slug: '', icon_url: '', is_active: true })
const offered = (service_id: number, department_id: number) => ({
  service_id,
  department_id,
  service: service(service_id),
})
/**
 * The pair is service, then department. The last flag is 0 unless given, and 1 marks an answer
 * about bookings.
 */
const answer = (
  [service_id, department_id]: [number, number],
  service_question_id: number,
  service_question_answer_id: number,
  is_booking_question: 0 | 1 = 0,
) => ({ service_id, department_id, service_question_id, service_question_answer_id, is_booking_question })

const HOME = { id: 7, address: 'Lundgatan 1', address_2: 'c/o Ros', town: 'Norrvik', postcode: '101 50' }
const CABIN = { ...HOME, id: 8, address: 'Strandvägen 2' }

/**
 * Service 2 is offered in departments 5 and 6 with different answers to question 21, so the later
 * 212 has to win over 211. Question 22 keeps both of its answers, and 23 drops out as a booking
 * question.
 */
const anna: User = {
  id: 1,
  name: 'Anna',
  email: 'anna@brovanta.test',
  roles: [3],
  avatar_file: null,
  departments: [],
  talent_departments: [{ id: 5, name: 'Elm Ward', company_id: 1 }],
  user_addresses: [HOME, CABIN],
  department_talent_services: [offered(2, 5), offered(1, 5), offered(2, 6)],
  department_talent_answers: [
    answer([2, 5], 21, 211),
    answer([2, 5], 22, 222),
    answer([2, 5], 22, 221),
    answer([2, 5], 23, 231, 1),
    answer([2, 6], 21, 212),
  ],
}
const TALENT = { isTalent: true, areServicesLoaded: true }

test('each service is sent once, with its latest answers and none of those about bookings', () => {
  expect(profileBody(anna, draftOf(anna), TALENT)).toMatchObject({
    services: [
      { id: 1, questions: [] },
      {
        id: 2,
        questions: [
          { question_id: 21, answer_ids: [212] },
          { question_id: 22, answer_ids: [222, 221] },
        ],
      },
    ],
    departments: [],
    talent_departments: [5],
  })
})

test.each([
  ['services that are still loading', { isTalent: true, areServicesLoaded: false }, ['services']],
  ['services of who is no talent', { isTalent: false, areServicesLoaded: true }, ['services', 'talent_departments']],
])('%s are left out', (_, talent, missing) => {
  // The trip through JSON drops undefined fields, as sending does. Without it toHaveProperty would
  // still find keys such as avatar_file, which profileBody sets to undefined.
  const body = JSON.parse(JSON.stringify(profileBody(anna, draftOf(anna), talent)))
  for (const field of [...missing, 'avatar_file', 'gender']) expect(body).not.toHaveProperty(field)
})

test('a typed address keeps its record, and the others stay', () => {
  const address = typedAddress(HOME, 'Storgatan 5')
  expect(profileBody(anna, { ...draftOf(anna), address }, TALENT).addresses).toEqual([
    { id: 7, address: 'Storgatan 5', address_2: 'c/o Ros', town: '', postcode: '' },
    CABIN,
  ])
  // Without a saved address the draft holds an empty object, so one record of empty strings and no
  // id is sent.
  const newcomer = { ...anna, user_addresses: [] }
  expect(profileBody(newcomer, draftOf(newcomer), TALENT).addresses).toEqual([{ address: '', town: '', postcode: '' }])
})
