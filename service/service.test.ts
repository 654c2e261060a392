/*
 * Drives a running service over HTTP and WebSockets, and in places calls its databases and rules
 * directly. One service is started for the whole suite and reset before each test, so a test may
 * change data, clock or faults without undoing it. service.ask sends a bare request, where the
 * path names the side, while service.as signs a seeded person in and returns a client that carries
 * the token and, if given, a role. Expected ids, counts and names come from the seeds, so a change
 * there usually has to be followed here.
 */
import { once } from 'node:events'
import { createConnection } from 'node:net'
import { WebSocket } from 'ws'
import { readStamp, toMoment, toStamp } from './frame/time'
import { withRelations } from './frame/relations'
import { booking, proposal } from './present/bookings'
import { holidayRequest } from './present/time'
import { sendableFor } from './rules/availability'
import { shiftPolicyFor, trackerFor } from './rules/settings'
import { NOW, startForTests, type TestService } from './testing'

let service: TestService
beforeAll(async () => {
  service = await startForTests()
})
// Several tests rely on exact ids and counts, such as 22 for the next location, which a record
// left by an earlier test would shift.
beforeEach(() => service.reset())
afterAll(() => service.close())

describe('dates', () => {
  // Stamps without a zone are taken as local time. Those with one are converted: 09:05 UTC becomes
  // 10:05 in March, and 23:30 UTC in July becomes 01:30 on the next day. A day that does not exist
  // gives null instead of rolling over into March.
  test.each([
    ['2025-03-12 09:05:30', '2025-03-12 09:05:30'],
    ['2025-03-12 9:05', '2025-03-12 09:05:00'],
    ['2025-03-12', '2025-03-12 00:00:00'],
    ['12-03-2025 9:05:30', '2025-03-12 09:05:30'],
    ['2025-03-12T09:05:30.000Z', '2025-03-12 10:05:30'],
    ['2025-07-12T23:30:00+00:00', '2025-07-13 01:30:00'],
    ['2025-02-30', null],
    ['tomorrow', null],
  ])('%s is read as %s', (sent, read) => expect(readStamp(sent)).toBe(read))

  // The stamps lie just outside the critical hour. Between 02:00 and 03:00 a local time does not
  // exist in March and occurs twice in October, so it could not be carried to a moment and back
  // reliably.
  test.each(['2025-03-30 01:59:59', '2025-03-30 03:00:00', '2025-10-26 01:00:00', '2025-10-26 04:00:00'])(
    '%s keeps its moment around a clock change',
    (stamp) => expect(toStamp(toMoment(stamp))).toBe(stamp),
  )
})

describe('signing in', () => {
  // The address is sent with a capital letter and still finds the account. The profile path
  // carries a trailing slash and an empty query, which must not matter either.
  test('gives the user with a token, the profile none', async () => {
    const account = { email: 'Customer@brovanta.test', password: 'brovanta', device_name: 'phone' }
    const { body } = await service.ask('POST', 'api/token', account)
    expect(body).toMatchObject({ status: 'success', data: { user: { id: 101, roles: [2, 5] } } })
    expect(body).not.toHaveProperty('errors')

    const headers = { authorization: `Bearer ${body.data.user.token}` }
    const profile = await service.ask('GET', 'api/profile/?', undefined, headers)
    expect(profile.body.data.user.id).toBe(101)
    // Searching the text of the whole answer also finds a token or password nested deep inside it.
    expect(JSON.stringify(profile.body)).not.toMatch(/"token"|"password"/)
  })

  test('wrong passwords and missing tokens are refused', async () => {
    const wrong = await service.ask('POST', 'api/token', { email: 'customer@brovanta.test', password: 'x' })
    expect(wrong).toMatchObject({
      status: 422,
      body: { status: 'error', errors: { email: ['Wrong e-mail or password.'] } },
    })
    // toEqual makes this strict: the refusal holds a message and nothing else, unlike the sign-in
    // error with its errors by field.
    expect(await service.ask('GET', 'api/profile')).toEqual({
      status: 401,
      body: { message: 'You are not signed in.' },
    })
  })

  test('whoever signs up is known on both sides, under one number', async () => {
    // Somebody who exists on one side alone must not shift the numbers.
    service.shared.live.users.add({ ...service.shared.live.users.get(102), id: undefined, email: 'only@live.test' })
    // Role 3 is the talent role, and a newcomer with it lands in the pool of department 1, as the
    // profiles below show.
    const newcomer = {
      name: 'Nina',
      email: 'nina@brovanta.test',
      password: 'a',
      password_confirmation: 'a',
      roles: [3],
    }
    const { body } = await service.ask('POST', 'api/register', newcomer)
    const headers = { authorization: `Bearer ${body.data.user.token}` }
    // The token from signing up on one side is accepted on both, and both must give the same id
    // although live had one user more.
    for (const side of ['api', 'sandbox']) {
      const { data } = (await service.ask('GET', `${side}/profile`, undefined, headers)).body
      expect(data.user).toMatchObject({ id: body.data.user.id, name: 'Nina', talent_departments: [{ id: 1 }] })
    }
    // The first registration was sent to the other side, so this refusal shows that the address
    // was taken on both.
    expect((await service.ask('POST', 'sandbox/register', newcomer)).body.errors.email).toEqual([
      'This e-mail address is taken.',
    ])
  })

  test('a link from the outbox sets a new password, once and within the hour', async () => {
    const email = 'talent@brovanta.test'
    // Asks for a link and takes the token from the newest message in the outbox, so it has to be
    // read before anything else is sent.
    const requestToken = async () => {
      await service.ask('POST', 'api/forgot-password', { email })
      const { link } = (await service.ask('GET', 'test/outbox')).body.at(-1)
      return new URL(link).searchParams.get('token')
    }
    // Gives back only whether it succeeded. The address can be swapped to try a token on somebody
    // else's account.
    const choose = async (token: string | null, address = email) => {
      const sent = { email: address, token, password: 'new', password_confirmation: 'new' }
      return (await service.ask('POST', 'api/reset-password', sent)).body.success
    }
    // The first link is requested before the clock moves beyond its hour. The second is requested
    // after that, so it is still fresh when used.
    const late = await requestToken()
    await service.ask('PUT', 'test/clock', { now: '2025-03-12 10:01' })
    expect(await choose(late)).toBe(false)
    const token = await requestToken()
    // A try with the wrong address must not use up the token: the next line still succeeds with
    // it, and only then is it spent.
    expect(await choose(token, 'customer@brovanta.test')).toBe(false)
    expect(await choose(token)).toBe(true)
    expect(await choose(token)).toBe(false)
    expect((await service.ask('POST', 'api/token', { email, password: 'brovanta' })).status).toBe(422)
    expect((await service.ask('POST', 'api/token', { email, password: 'new' })).status).toBe(200)
  })
})

describe('lists', () => {
  // Department 1 has eighteen places and department 2 has one. Encoded brackets and a plus for a
  // space are read like the plain form, and "null" filters nothing. The search ignores case:
  // "Parkgatan 1" matches numbers 1 and 10 to 18 in department 1 and number 1 in department 2,
  // eleven in all. Department 4 is not Clara's, so its list is empty rather than refused.
  test.each([
    ['filter[department_id]=1', 15, { current_page: 1, last_page: 2, per_page: 15, total: 18 }],
    ['filter[department_id]=1&page=2', 3, { current_page: 2, last_page: 2, per_page: 15, total: 18 }],
    ['filter%5Bdepartment_id%5D=1,+2&show_all=true', 19, { last_page: 1, total: 19 }],
    ['filter[department_id]=null&all=true&q=PARKGATAN 1', 11, { total: 11 }],
    ['filter[department_id]=4', 0, { total: 0 }],
  ])('?%s', async (query, length, meta) => {
    const clara = await service.as('customer')
    const { body } = await clara.get(`location-managers?${query}`)
    expect(body.data.location_managers).toHaveLength(length)
    expect(body.meta).toMatchObject(meta)
  })

  test('sorted by any plain field, both ways', async () => {
    const clara = await service.as('customer')
    // Returns just the postcodes of the first two rows, enough to tell the direction, since they
    // rise from 11100 to 11117.
    const addresses = async (sort: string) => {
      const { data } = (await clara.get(`location-managers?per_page=2&filter[department_id]=1&sort=${sort}`)).body
      return data.location_managers.map(({ postcode }: { postcode: string }) => postcode)
    }
    expect(await addresses('postcode')).toEqual(['11100', '11101'])
    expect(await addresses('-postcode')).toEqual(['11117', '11116'])
  })
})

describe('relations', () => {
  // Tests for the key, not its value, so a relation sent as null counts as present. A missing
  // record has no relations.
  const isIn = (record?: object) => (name: string) => Boolean(record && name in record)

  // Commas, repeated parameters and the bracket form all mean the same. A dotted name brings its
  // parent along: department.company yields the department with the company inside.
  test.each([
    ['', [], []],
    ['include=', [], []],
    ['include=service', ['service'], []],
    ['include=service,+department.company', ['department', 'service'], ['company']],
    ['include=service&include=department.company', ['department', 'service'], ['company']],
    ['include[]=service&include[]=department', ['department', 'service'], []],
  ])('a booking with "%s"', async (query, relations, ofDepartment) => {
    const clara = await service.as('customer')
    // The same query goes to the single record and to the list, because both have to treat
    // relations alike.
    for (const path of [`bookings/4?${query}`, `bookings?${query}&all=true`]) {
      const { booking, bookings } = (await clara.get(path)).body.data
      const sent = booking ?? bookings[0]
      // filter keeps the order of the names written here, so the expected relations in the table
      // have to follow it.
      expect(['department', 'files', 'service'].filter(isIn(sent))).toEqual(relations)
      expect(['company', 'services'].filter(isIn(sent.department))).toEqual(ofDepartment)
    }
  })

  // Where a list has relations by default, include replaces them instead of adding to them:
  // user_addresses disappears once files and services are asked for. A leading "talent." is
  // accepted where the records are the talents themselves, and camel case is understood.
  test.each([
    ['internal-pool?filter[talent_id]=103', 'users', ['files', 'services', 'user_addresses']],
    ['internal-pool?filter[talent_id]=103&include=talent.files,services', 'users', ['files', 'services']],
    ['bookings/7/proposals?include=talent', 'booking_proposals', ['talent']],
    ['time-sheets?filter[talent_id]=102', 'time_sheets', ['booking', 'talent']],
    ['time-sheets?filter[talent_id]=102&include=timeSheetBreaks', 'time_sheets', ['time_sheet_breaks']],
  ])('%s', async (path, list, relations) => {
    const [first] = (await (await service.as('customer')).get(path)).body.data[list]
    const known = ['booking', 'files', 'services', 'talent', 'time_sheet_breaks', 'user_addresses']
    expect(known.filter(isIn(first))).toEqual(relations)
  })

  // Timeslots come with the proposal in any case, but what they collide with is told only when the
  // conflicts are named in include.
  test('a proposal tells what its talent is busy with where that is asked for', async () => {
    const clara = await service.as('customer')
    const slotWith = async (query: string) =>
      (await clara.get(`bookings/7/proposals/31${query}`)).body.data.booking_proposal.booking_timeslots[0]
    expect(await slotWith('')).not.toHaveProperty('has_conflict')
    expect(await slotWith('?include=booking_timeslots')).not.toHaveProperty('conflicting_timeslots')
    expect(await slotWith('?include=booking_timeslots.conflicts')).toMatchObject({ has_conflict: false })
  })

  // Guards the list of relations: an object embedded in a record under an unlisted name throws, so
  // a new relation has to be registered before it can be sent.
  test('a record inside of another that nobody can ask for is noticed', () => {
    const sheet = { id: 1, created_at: NOW, talent: { id: 102 } }
    expect(() => withRelations({ time_sheets: [sheet] }, 'nothing')).toThrow('"talent" is no listed relation.')
  })
})

test('a resource is created, changed in part, and deleted', async () => {
  const clara = await service.as('customer')
  // The department is sent as text and comes back as a number. The id sent is ignored: 21 places
  // are seeded, so the new one becomes 22.
  const place = { department_id: '1', address: 'Hamngatan 1', town: 'Norrvik', id: 99, unknown: true }
  const created = (await clara.post('location-managers', place)).body.data.location_manager
  expect(created).toMatchObject({
    id: 22,
    department_id: 1,
    location: '',
    created_at: expect.stringMatching(/^2025-03-12 09:/),
  })
  // Only location is sent, and the address must survive.
  const changed = await clara.put(`location-managers/${created.id}`, { location: 'Pier' })
  expect(changed.body.data.location_manager).toMatchObject({ address: 'Hamngatan 1', location: 'Pier' })
  // A partial change may leave town out, but it may not empty it.
  expect((await clara.put(`location-managers/${created.id}`, { town: '' })).body.message).toBe(
    'Address and town are required.',
  )
  expect((await clara.delete(`location-managers/${created.id}`)).body).toEqual({
    status: 'success',
    message: '',
    data: {},
  })
  expect((await clara.put(`location-managers/${created.id}`, {})).status).toBe(404)
})

describe('rights', () => {
  // Cid may change department 4 by belonging to it, without an administrator's role. The manager
  // reaches department 2 through company 10 and company 20 through municipality 2. Department 30
  // stays closed to them although its company lies in municipality 1, because it is a supplier's.
  // Managing departments 1 and 2 does not give Clara their company.
  test.each([
    ['customer', 'put', 'departments/2', 200],
    ['customer', 'put', 'departments/4', 403],
    ['customer2', 'put', 'departments/4', 200],
    ['manager', 'put', 'departments/2', 200],
    ['manager', 'put', 'departments/30', 403],
    ['manager', 'put', 'companies/20', 200],
    ['customer', 'put', 'companies/10', 403],
    ['admin', 'put', 'municipalities/1', 200],
    ['talent', 'put', 'departments/1', 403],
    ['supplier', 'delete', 'departments/1/behalf-suppliers/delete-all', 403],
    ['talent', 'put', 'users/103/locale', 403],
    ['talent', 'put', 'notifications/1/read', 403],
    ['customer', 'delete', 'file/1', 200],
    ['talent', 'delete', 'file/1', 403],
  ] as const)('%s may %s %s: %i', async (who, method, path, status) => {
    const person = await service.as(who)
    // One body serves all paths; each endpoint picks the field that it knows.
    expect((await person[method](path, { shift_setting: 'inherit', locale: 'se' })).status).toBe(status)
  })

  test('the header chooses among the roles that the caller holds', async () => {
    // Signs in anew for each role, since the role is fixed when the client is made.
    const count = async (who: string, role: number) =>
      (await (await service.as(who, role)).get('notifications/count')).body.data.counter
    // Clara holds roles 2 and 5. Asking for 4, which she does not hold, gives the same count as
    // role 2 instead of the rights of role 4.
    expect([await count('customer', 2), await count('customer', 5), await count('customer', 4)]).toEqual([20, 0, 20])
  })
})

test('the sandbox has data of its own', async () => {
  const clara = await service.as('customer')
  // A path that starts with sandbox/ goes to that side; without it the client asks the live one.
  await clara.put('sandbox/profile', { name: 'Clara in the sandbox' })
  expect((await clara.get('profile')).body.data.user.name).toBe('Clara Holm')
  expect((await clara.get('sandbox/departments/1')).body.data.department.name).toBe('Elm Ward (sandbox)')
  expect(service.shared.sandbox.bookings.find(101)).toBeUndefined()
})

describe('files', () => {
  test('go to a signed address once, then belong to a person', async () => {
    const anna = await service.as('talent')
    const { key, url } = (await anna.post('signed-storage-url', { bucket: 'local', content_type: 'application/pdf' }))
      .body
    // Sends the bytes without signing in, as the address itself carries the permission.
    const upload = (type: string, address = url) =>
      fetch(address, { method: 'PUT', headers: { 'Content-Type': type }, body: '%PDF' }).then(({ status }) => status)
    // The content type is part of what was signed, and so is the address: another type or one
    // extra digit is refused. Neither failed try uses the address up.
    expect(await upload('image/png')).toBe(403)
    expect(await upload('application/pdf', `${url}0`)).toBe(403)
    // Registering a file before its bytes have arrived fails, although the key has already been
    // handed out.
    expect((await anna.post('file', { key, name: 'Diploma.v2.docx' })).body).toMatchObject({ success: false })
    expect(await upload('application/pdf')).toBe(200)
    expect(await upload('application/pdf')).toBe(403)

    const { body } = await anna.post('file', { key, name: 'Diploma.v2.docx' })
    // The type comes from the upload, not from the .docx in the name, and only the last extension
    // is cut off. Without an entity the file belongs to the caller.
    expect(body).toMatchObject({ success: true, data: { type: 'pdf', display_name: 'Diploma.v2', entity_id: 102 } })
    const found = await anna.get(`file?path=${key}`)
    expect(await (await fetch(found.body.data.url)).text()).toBe('%PDF')
  })

  test('of others need a right to them', async () => {
    const anna = await service.as('talent')
    expect((await anna.post('file', { key: 'seed-cv', entity_type: 'users', entity_id: 103 })).status).toBe(403)
  })
})

describe('test controls', () => {
  test('a fault answers in place of the service, after the matches that it skips', async () => {
    const clara = await service.as('customer')
    const body = { status: 'error', message: 'Try again.' }
    // With skip at 1 the first matching PUT passes, the second gets the fault, and the third
    // passes again because the fault is used up. Clara signs in before this, and the GET in
    // between does not match the method.
    await service.ask('POST', 'test/faults', { method: 'PUT', path: '/api/*', status: 500, body, skip: 1 })
    await clara.put('profile', { name: 'First' })
    expect(await clara.put('profile', { name: 'Second' })).toEqual({ status: 500, body })
    // The name is still the first one, so the faulted request changed nothing.
    expect((await clara.get('profile')).body.data.user.name).toBe('First')
    expect((await clara.put('profile', { name: 'Third' })).status).toBe(200)
  })

  test('no answer cuts the connection', async () => {
    await service.ask('POST', 'test/faults', { path: '/texts/*', no_answer: true })
    // The request fails on the client's side instead of giving a status. The next one is answered,
    // as this fault too works once.
    await expect(service.ask('GET', 'texts/api/v3/last-update')).rejects.toThrow()
    expect((await service.ask('GET', 'texts/api/v3/last-update')).status).toBe(200)
  })

  test('the log tells what was asked, without secrets', async () => {
    // Signing in is a request of its own, which is why api/token heads the log.
    const clara = await service.as('customer', 2)
    await clara.get('notifications/count?filter[read]=0')
    const log = (await service.ask('GET', 'test/log')).body
    expect(log).toEqual([
      expect.objectContaining({ path: '/api/token', authorized: false, status: 200 }),
      {
        method: 'GET',
        path: '/api/notifications/count',
        query: { 'filter[read]': '0' },
        role: '2',
        authorized: true,
        body: null,
        status: 200,
      },
    ])
    // The closing quote matters: it matches the password as a whole value but not the seeded
    // addresses, which go on after "brovanta".
    expect(JSON.stringify(log)).not.toMatch(/brovanta"|Bearer/)
  })

  test('are closed unless asked for', async () => {
    // The controls are chosen at the start, so this needs a second service, which the test has to
    // close itself.
    const other = await startForTests({ test: false })
    expect((await other.ask('GET', 'test/log')).status).toBe(404)
    await other.close()
  })
})

/** A socket whose frames can be waited for. */
function connect(path: string) {
  // Replacing the leading "http" turns the service's address into a ws address on the same port.
  const socket = new WebSocket(service.address.replace('http', 'ws') + path)
  const frames: unknown[] = []
  // At most one of the two queues holds something: frames that nobody has read yet, or readers for
  // whom no frame has come.
  const waiting: ((frame: unknown) => void)[] = []
  socket.on('message', (data) => {
    const frame = JSON.parse(String(data))
    // The oldest reader is served first, so frames are handed out in the order in which they
    // arrive.
    const next = waiting.shift()
    if (next) next(frame)
    else frames.push(frame)
  })
  return {
    opened: new Promise((resolve, reject) => socket.once('open', resolve).once('error', reject)),
    send: (frame: unknown) => socket.send(JSON.stringify(frame)),
    // Takes a stored frame or waits for the next one. It has no time limit of its own, so a frame
    // that never comes ends in the test's timeout.
    next: () => new Promise<unknown>((resolve) => (frames.length ? resolve(frames.shift()) : waiting.push(resolve))),
    close: () => socket.close(),
  }
}

describe('sockets', () => {
  test('an address that is none ends nothing', async () => {
    const { port } = new URL(service.address)
    // A raw connection is needed because the request line has to hold "//", which cannot be parsed
    // as an address.
    const stream = createConnection(Number(port), 'localhost')
    stream.write('GET // HTTP/1.1\r\nHost: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n')
    expect(String((await once(stream, 'data'))[0])).toMatch('404')
    stream.destroy()
    // Signing in succeeds only if the service has survived the request.
    await service.as('talent')
  })

  test('notifications reach their user alone', async () => {
    const [anna, ben] = await Promise.all([service.as('talent'), service.as('talent2')])
    const [own, foreign] = [connect('/notifications'), connect('/notifications')]
    await Promise.all([own.opened, foreign.opened])
    // user_id stays 102 in all three joins, even in Ben's for his own channel, so it is the token
    // that decides who may listen.
    const join = { action: 'join', channels: ['users.102.roles.3'], data: { user_id: 102 } }
    own.send({ ...join, token: anna.token })
    foreign.send({ ...join, token: ben.token })
    foreign.send({ ...join, channels: ['users.103.roles.3'], token: ben.token })

    const notify = (user_id: number) =>
      service.ask('POST', 'test/notify', { user_id, role: 3, type: 'leave-approved-to-talent', department_id: 1 })
    // Anna's notification goes out first. Had Ben been let into her channel, her news would be the
    // first frame he reads, and the check on his name would fail.
    await notify(102)
    await notify(103)
    const news = (name: string) => ({ data: { notification: { data: { created_by: { name } } } } })
    expect(await own.next()).toMatchObject(news('Anna Berg'))
    expect(await foreign.next()).toMatchObject(news('Ben Dahl'))
    own.close()
    foreign.close()
  })

  test('a chat is read back to its start and goes on', async () => {
    const anna = await service.as('talent')
    const { authToken } = (await anna.post('login-to-chat', { username: 'talent', password: 'x' })).body
    const socket = connect('/chat-socket')
    await socket.opened
    // Sends a call and takes the next frame as its answer, so no other frame may still be waiting.
    // The method's name doubles as the id.
    const method = (name: string, params: unknown[]) => {
      socket.send({ msg: 'method', method: name, id: name, params })
      return socket.next()
    }
    // The same room is refused before signing in to the chat and readable afterwards. r7-103 stays
    // refused even then, because Anna is not a member.
    expect(await method('loadHistory', ['r7-102'])).toMatchObject({ error: { error: 403 } })
    expect(await method('login', [{ resume: authToken }])).toEqual({
      msg: 'result',
      id: 'login',
      result: { id: 'c102' },
    })
    expect(await method('loadHistory', ['r7-103'])).toMatchObject({ error: { error: 403 } })

    const lengths: number[] = []
    // Starts a minute after the present, so that the newest message is not cut off.
    let before = toMoment(NOW) + 60_000
    for (let page = 0; page < 4; page += 1) {
      const answer = await method('loadHistory', ['r7-102', { $date: before }, 20, { $date: before }])
      const { messages } = (answer as { result: { messages: { ts: { $date: number } }[] } }).result
      lengths.push(messages.length)
      // Messages come newest first, so the last one is the oldest and the next page ends before
      // it. An empty page leaves the limit as it is.
      before = messages.at(-1)?.ts.$date ?? before
    }
    // The history has 45 messages. The fourth page shows that reading past the start gives an
    // empty list and no error.
    expect(lengths).toEqual([20, 20, 5, 0])

    socket.send({ msg: 'sub', id: 'S', name: 'stream-room-messages', params: ['r7-102', false] })
    expect(await socket.next()).toEqual({ msg: 'ready', subs: ['S'] })
    const sent = { _id: 'm1', rid: 'r7-102', msg: 'Hello' }
    // The answer to the call comes before the event for the subscribers. The two reads depend on
    // this order.
    expect(await method('sendMessage', [sent])).toMatchObject({ msg: 'result', result: sent })
    expect(await socket.next()).toMatchObject({ msg: 'changed', fields: { eventName: 'r7-102', args: [sent] } })
    const long = { ...sent, _id: 'm2', msg: 'x'.repeat(5001) }
    expect(await method('sendMessage', [long])).toMatchObject({ error: { message: 'This message is too long.' } })
    socket.close()
  })

  test('chat rooms are told apart by their members, and opened once', async () => {
    const clara = await service.as('customer')
    const roomsWith = async (type: string) => {
      const { body } = await clara.get(`chat-rooms?filter[model_id]=7&member_type=${type}`)
      return body.data.chat_rooms.map(({ room_id }: { room_id: string }) => room_id)
    }
    // The room's name is made of the booking and the member. toEqual also checks the order, which
    // is not that of the numbers.
    expect(await roomsWith('user')).toEqual(['r7-102', 'r7-104', 'r7-103', 'r7-122'])
    expect(await roomsWith('department')).toEqual(['r7-30'])
    const room = { model_type: 'bookings', model_id: 7, member_id: 31, member_type: 'department' }
    // The second turn must return the existing room; the list below would otherwise show r7-31
    // twice.
    for (let turn = 0; turn < 2; turn += 1) {
      expect((await clara.post('chat-rooms', room)).body.data.chat_room).toMatchObject({ room_id: 'r7-31' })
    }
    expect(await roomsWith('department')).toEqual(['r7-30', 'r7-31'])
  })
})

describe('seeds', () => {
  // Runs each stored booking, proposal and leave request through the function that prepares it for
  // an answer. A seed with a broken reference or an unlisted relation shows up here and not in
  // some unrelated test.
  test('every record can be answered on both sides', () => {
    for (const db of service.shared.sides) {
      const answers = [
        ...db.bookings.all().map((record) => booking(db, record)),
        ...db.proposals.all().map((record) => proposal(db, record)),
        ...db.holidayRequests.all().map((record) => holidayRequest(db, record)),
      ]
      expect(JSON.stringify(withRelations(answers, 'all'))).not.toContain('"password"')
    }
  })

  test('who is free for a shift', () => {
    const { live } = service.shared
    const sendable = sendableFor(live, live.bookings.get(12))
    // All four are in the pool of department 30. Only 116 is turned down, because of the week of
    // approved leave in the time seeds.
    const talents = [104, 114, 115, 116].map((id) => sendable(live.users.get(id)))
    expect(talents.map((talent) => talent.sendable)).toEqual([true, true, true, false])
    expect(talents[3]?.non_sendable_reasons).toMatchObject([{ key: 'talent_is_on_approved_leave' }])
  })

  // Talents 110 and 111 have trackers of their own, yet still fall under the department's shift
  // policy. Department 2 has no settings and inherits none, so both lookups give undefined.
  test.each([
    [102, 1, { can_check_in_from_app: true }, { activate_transfer: true }],
    [110, 1, { can_register_manual_entry: true }, { activate_transfer: true }],
    [111, 1, { can_register_working_hours: true }, { activate_transfer: true }],
    [102, 2, undefined, undefined],
  ])('what holds for talent %i in department %i', (talentId, departmentId, tracker, policy) => {
    const { live } = service.shared
    // An undefined expectation is passed on as it is, so toEqual then demands that nothing was
    // found.
    const matches = (expected?: object) => (expected ? expect.objectContaining(expected) : undefined)
    expect(trackerFor(live, talentId, departmentId)).toEqual(matches(tracker))
    expect(shiftPolicyFor(live, talentId, departmentId)).toEqual(matches(policy))
  })

  test('a department that inherits takes the settings of its company', () => {
    const { live } = service.shared
    // Changes the stored department directly, which the reset before the next test undoes. Talent
    // 103 has no settings of their own, so the company's are what is left to find.
    Object.assign(live.departments.get(2), { shift_setting: 'inherit', time_sheet_settings: 'inherit' })
    expect(trackerFor(live, 103, 2)).toMatchObject({ owner_type: 'companies', can_register_manual_entry: true })
    expect(shiftPolicyFor(live, 103, 2)).toMatchObject({ activate_swap: true, activate_transfer: false })
  })
})
