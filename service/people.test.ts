/*
 * Checks over HTTP how people are listed, who may see or change them, and how a talent joins,
 * leaves and is invited to a pool. One service runs for the whole file and is reset before each
 * test, so no test may build on what another has changed. Requests go out as a named user through
 * `service.as`, while `service.ask` reaches the sign-in and the test controls without one. Where
 * an answer wouldn't show enough, the tests read the stored record through `service.shared`. The
 * expected numbers and names come from the seeded data, so a change of the seeds can call for a
 * change here.
 */
import { startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
beforeEach(() => service.reset())
afterAll(() => service.close())

/**
 * Compares the total in `meta` and not the number of rows in the answer.
 */
const totalOf = async (who: string, path: string, role = 0) =>
  (await (await service.as(who, role)).get(path)).body.meta.total

describe('lists of people, and of what they do', () => {
  // Several rows repeat a request as another user, to show that the reader decides what is
  // counted: the comments on talent 102 are 40 for the customer, 27 for the talent and none for
  // `talent2`. A department out of reach gives an empty list here, not an error.
  test.each([
    ['customer', 'internal-pool?filter[department_id]=1', 26],
    ['customer', 'internal-pool?filter[department_id]=1&filter[service_id]=2&q=pool', 10],
    ['customer', 'internal-pool?filter[department_id]=1&filter[has_timesheet_setting]=1', 2],
    ['customer', 'internal-pool?filter[department_id]=30', 0],
    ['talent', 'internal-pool?filter[department_id]=1', 26],
    ['talent', 'internal-pool?filter[department_id]=30', 0],
    ['customer', 'users?filter[role]=2&filter[department_id]=1', 4],
    ['supplier', 'users?filter[role]=2&filter[department_id]=4', 2],
    ['supplier', 'users?filter[role]=2&filter[department_id]=2', 0],
    ['talent', 'services', 4],
    ['customer', 'internal-pool-services?filter[department_id]=1', 2],
    ['customer', 'internal-pool-services-setting?filter[department_id]=1&filter[has_shift_setting]=1', 0],
    ['talent', 'service-questions?filter[service_id]=1&filter[is_booking_question]=0', 1],
    ['customer', 'user-comments?filter[talent_id]=102', 40],
    ['talent', 'user-comments?filter[talent_id]=102', 27],
    ['talent2', 'user-comments?filter[talent_id]=102', 0],
    ['customer', 'talent-groups?filter[department_id]=1&filter[has_shift_setting]=0', 1],
    ['customer', 'booking-prefills?filter[department_id]=1&filter[is_marketplace]=1', 1],
    ['customer', 'departments/1/custom-resource-pools?filter[service_id]=1&filter[is_marketplace]=false', 2],
    ['customer2', 'departments/1/custom-resource-pools', 0],
  ])('%s: %s', async (who, path, total) => expect(await totalOf(who, path)).toBe(total))

  test('who works today', async () => {
    const clara = await service.as('customer')
    const { users } = (await clara.get('working-talents?filter[department_id]=1&department_id=1')).body.data
    // `toMatchObject` wants lists of equal length, so a fourth time sheet would fail the test. The
    // break with `to: null` is one that still runs.
    expect(users.time_sheets).toMatchObject([
      { talent_name: 'Pool 06', check_in_time_time_formatted: expect.stringMatching(/^\d\d:\d\d:\d\d$/) },
      { talent_name: 'Pool 07', time_sheet_breaks: [{ to: null }] },
      { talent_name: 'Pool 08', check_out_time: expect.any(String), actual_check_in_time: null },
    ])
    // Compares the order of the bookings as well as their ids.
    expect(users.bookings.map(({ booking_id }: { booking_id: number }) => booking_id)).toEqual([1, 11, 33, 47])
    expect(users.holiday_requests).toMatchObject([{ talent_name: 'Pool 05' }, { holiday_type: { name: 'Sick' } }])
  })

  // The same list is read as two talents. `talent2` gets the time sheets and bookings of the
  // department but an empty list of holidays, while `pool04` finds their own entry there.
  test('talents read who works beside them, but not who is sick', async () => {
    const workingFor = async (who: string, department = 1) =>
      (await (await service.as(who)).get(`working-talents?filter[department_id]=${department}`)).body.data.users
    const names = (entries: { talent_name: string }[]) => entries.map(({ talent_name }) => talent_name)
    const seen = await workingFor('talent2')
    expect(names(seen.time_sheets)).toEqual(['Pool 06', 'Pool 07', 'Pool 08'])
    expect(seen.bookings).toHaveLength(4)
    expect(seen.holiday_requests).toEqual([])
    // Their own is no secret.
    expect(names((await workingFor('pool04')).holiday_requests)).toEqual(['Pool 04'])
    // For department 2 the same talent gets empty lists with the usual shape, so a client needs no
    // separate case.
    expect(await workingFor('talent2', 2)).toMatchObject({ time_sheets: [], bookings: [] })
  })

  // The check-in is at 22:00 on 12 March, and at 01:00 on the 13th the talent must still be
  // listed, although the date has changed. The check-out happens at that hour, and a day later the
  // entry must be gone.
  test('who began last night still works after midnight', async () => {
    const [clara, tor] = [await service.as('customer'), await service.as('tracker')]
    const isThere = async () => {
      const { users } = (await clara.get('working-talents?filter[department_id]=1')).body.data
      return users.time_sheets.some(({ talent_name }: { talent_name: string }) => talent_name === 'Tor Juhl')
    }
    await service.ask('PUT', 'test/clock', { now: '2025-03-12 22:00:00' })
    const { time_sheet } = (await tor.post('check-in', { talent_id: 109, department_id: 1 })).body.data
    await service.ask('PUT', 'test/clock', { now: '2025-03-13 01:00:00' })
    expect(await isThere()).toBe(true)
    await tor.post(`check-out/${time_sheet.id}`)
    await service.ask('PUT', 'test/clock', { now: '2025-03-14 01:00:00' })
    expect(await isThere()).toBe(false)
  })
})

describe('a talent in the pool', () => {
  // The role sent here is 1, yet the sign-in further down expects `[3]`: what the form says about
  // roles must not decide them.
  const account = {
    name: 'Nina',
    email: 'nina@brovanta.test',
    username: 'nina',
    dob: '1990-05-01',
    gender: 'female',
    password: 'secret12',
    password_confirmation: 'secret12',
    departments: [1],
    services: [{ id: 1, questions: {} }],
    addresses: [{ address: null }],
    roles: [1],
  }

  // One account goes through its whole life, so the steps depend on each other: the user id comes
  // from the first answer, and the departments left at the end follow from the change in the
  // middle.
  test('is added, signs in, is changed and removed', async () => {
    const clara = await service.as('customer')
    const { user } = (await clara.post('users', account)).body.data
    expect(user).toMatchObject({ talent_departments: [{ id: 1 }], services: [{ id: 1 }], dob: '1990-05-01' })
    // Only who signs in is told of roles.
    expect(user).not.toHaveProperty('roles')
    // The e-mail is new and the username is not, so the single error can come from the username
    // alone.
    expect((await clara.post('users', { ...account, email: 'new@brovanta.test' })).body.errors.username).toHaveLength(1)

    // The empty password must leave the old one in force, which the sign-in on the next line
    // proves. Of departments 2 and 4 just 2 is added, and 1 stays although it isn't sent.
    await clara.put(`users/${user.id}`, { name: 'Nina Ros', password: '', departments: [2, 4] })
    const { body } = await service.ask('POST', 'api/token', { email: account.email, password: account.password })
    expect(body.data.user).toMatchObject({
      name: 'Nina Ros',
      roles: [3],
      talent_departments: [{ id: 1 }, { id: 2 }],
    })

    // The removal names the talent but no department. The pool of department 1 is asked for first,
    // and that department is the one expected to go: `[1, 2]` becomes `[2]`.
    await clara.get('internal-pool?filter[department_id]=1')
    await clara.post('internal-pool/remove-talent', { talent_id: user.id })
    expect(service.shared.live.users.get(user.id).talent_department_ids).toEqual([2])
    expect((await clara.post('internal-pool/remove-talent', { talent_id: user.id })).body.message).toBe(
      'This talent is not in the pool.',
    )
  })

  test('keeps the answers to questions of a service that stays, unless others are sent', async () => {
    const clara = await service.as('customer')
    // Sends the service with the given questions and returns what is stored afterwards, since the
    // stored answer ids are what matters.
    const answersAfter = async (questions: object) => {
      await clara.put('users/102', { services: [{ id: 1, questions }] })
      return service.shared.live.users.get(102).services
    }
    // An empty object counts as nothing sent, so answer 111 survives. The list in the next step
    // names question 11, and its answer 112 takes the place of 111.
    expect(await answersAfter({})).toEqual([{ service_id: 1, answer_ids: [111] }])
    expect(await answersAfter([{ question_id: 11, answer_ids: [112] }])).toEqual([{ service_id: 1, answer_ids: [112] }])
  })

  // After the removal the profile must still show department 1, because shifts there are left. A
  // check-in without a booking is refused with 403, while the same one with booking 1 goes
  // through.
  test('works the shifts that are left also when no longer in the pool', async () => {
    const [clara, tor] = [await service.as('customer'), await service.as('tracker')]
    await clara.get('internal-pool?filter[department_id]=1')
    await clara.post('internal-pool/remove-talent', { talent_id: 109 })
    expect((await tor.get('profile')).body.data.user.talent_departments).toMatchObject([{ id: 1 }])
    const checkIn = { talent_id: 109, department_id: 1 }
    expect((await tor.post('check-in', checkIn)).status).toBe(403)
    expect((await tor.post('check-in', { ...checkIn, booking_id: 1 })).status).toBe(200)
  })

  // Rows differ in as little as possible, so the cause of a status can be read from its
  // neighbours. "night TEAM" is refused in department 1 and "Night team" is accepted in department
  // 2, so names are compared without regard to case and within one department. A group for the
  // whole company is refused to the customer and granted to the manager.
  test.each([
    ['customer', 'post', 'users', { ...account, departments: [4] }, 403],
    ['supplier', 'put', 'users/102', { name: 'X' }, 403],
    ['talent', 'put', 'users/103', { password: 'x', password_confirmation: 'x' }, 403],
    ['customer', 'put', 'users/106', { password: 'x', password_confirmation: 'x' }, 403],
    ['customer', 'put', 'users/107', { password: 'x', password_confirmation: 'x' }, 403],
    ['talent', 'get', 'users/103', undefined, 200],
    ['talent', 'get', 'users/104', undefined, 403],
    ['talent', 'post', 'user-comments', { talent_id: 102, comment: 'Great' }, 403],
    ['customer', 'post', 'user-comments', { talent_id: 102, comment: 'Great' }, 200],
    ['customer', 'post', 'talent-groups', { name: 'night TEAM', service_id: 1, members: [102], department_id: 1 }, 422],
    ['customer', 'post', 'talent-groups', { name: 'Night team', service_id: 1, members: [102], department_id: 2 }, 200],
    ['customer', 'post', 'talent-groups', { name: 'All', service_id: 1, members: [102], company_id: 10 }, 403],
    ['manager', 'post', 'talent-groups', { name: 'All', service_id: 1, members: [102], company_id: 10 }, 200],
  ] as const)('%s may %s %s %j: %i', async (who, method, path, body, status) =>
    expect((await (await service.as(who))[method](path, body)).status).toBe(status),
  )

  test('is invited once', async () => {
    const clara = await service.as('customer')
    const invitation = { recipient: 'new@brovanta.test', service_id: 1, invitation_template_id: 1, message: 'Welcome!' }
    await clara.post('invite-talents', invitation)
    // The list must hold exactly one mail, so the invitation may not go out twice.
    expect((await service.ask('GET', 'test/outbox')).body).toMatchObject([
      { to: 'new@brovanta.test', text: 'Welcome!' },
    ])
    // The second invitation is the same as the first, and its refusal is known by the message.
    expect((await clara.post('invite-talents', invitation)).body.message).toBe('This person has already been invited.')
  })
})
