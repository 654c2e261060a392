/*
 * Plays the served texts through against a scripted service, to pin down what is answered at once
 * and what ends up in the store. Each test fills the device's store, replaces `fetch` through
 * `serve` or by hand, and then asks for the texts. With a stored copy the refresh runs on after
 * the answer, so the tests wait with `settled` before they look at the store again. `beforeEach`
 * empties the store but doesn't put `fetch` back, so a new test has to set its own.
 */
import deviceStore from '@react-native-async-storage/async-storage'
import { i18n, t } from '@/i18n'
import { AsyncStorage, stored } from '@/platform/storage'
import { generateLang, setupVerbiage } from './servedTexts'
import { getVerbiage } from './verbiage'

const OLD = { en: { greeting: 'Old' }, se: {} }
const NEW = { en: { greeting: 'New' }, se: {} }

type Service = { marker?: number; texts?: unknown }
let requests: { path: string; headers: Record<string, string> }[]

/**
 * Without a marker, or without texts, the matching request fails like a lost connection. `{
 * marker: 2 }` thus tells of an update whose download then breaks off.
 */
function serve({ marker, texts }: Service) {
  requests = []
  global.fetch = jest.fn(async (url: string, { headers }: { headers: Record<string, string> }) => {
    requests.push({ path: url.replace(/.*\/api\/v3/, ''), headers })
    const body = url.includes('last-update') ? marker && { verbiages: marker } : texts
    if (!body) throw new Error('No network')
    return { ok: true, status: 200, json: async () => body }
  }) as unknown as typeof fetch
}

/**
 * `getVerbiage` doesn't await its refresh. The 20 ms leave it time to finish; without them the
 * store would be read too early.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20))

beforeEach(async () => {
  jest.restoreAllMocks()
  jest.spyOn(console, 'error').mockImplementation()
  await deviceStore.clear()
  // Has to match the 'en' that the tests ask for: for another language the refresh disregards the
  // known marker, and 'nothing new' would end with NEW in the store.
  await AsyncStorage.set('language', 'en')
  await AsyncStorage.set('accessToken', 'secret')
})

/**
 * `copy` and `known` lie in the store beforehand. `answer` and `copyAfter` differ where a refresh
 * succeeds: with `known` 1 and marker 2, OLD is answered and NEW is stored.
 */
type Case = {
  name: string
  copy?: unknown
  known?: number
  service: Service
  answer: unknown
  copyAfter: unknown
  markerAfter: unknown
}

test.each<Case>([
  { name: 'first start', service: { marker: 2, texts: NEW }, answer: NEW, copyAfter: NEW, markerAfter: 2 },
  { name: 'first start without network', service: {}, answer: i18n, copyAfter: null, markerAfter: undefined },
  { name: 'empty copy', copy: {}, service: { marker: 2, texts: NEW }, answer: NEW, copyAfter: NEW, markerAfter: 2 },
  {
    name: 'nothing new',
    copy: OLD,
    known: 2,
    service: { marker: 2, texts: NEW },
    answer: OLD,
    copyAfter: OLD,
    markerAfter: 2,
  },
  {
    name: 'newer texts',
    copy: OLD,
    known: 1,
    service: { marker: 2, texts: NEW },
    answer: OLD,
    copyAfter: NEW,
    markerAfter: 2,
  },
  {
    name: 'copy of unknown age',
    copy: OLD,
    service: { marker: 2, texts: NEW },
    answer: OLD,
    copyAfter: NEW,
    markerAfter: 2,
  },
  {
    name: 'newer texts that never arrive are asked for again',
    copy: OLD,
    known: 1,
    service: { marker: 2 },
    answer: OLD,
    copyAfter: OLD,
    markerAfter: 1,
  },
  {
    name: 'an answer that holds no texts',
    copy: OLD,
    known: 1,
    service: { marker: 2, texts: { message: 'Maintenance' } },
    answer: OLD,
    copyAfter: OLD,
    markerAfter: 1,
  },
])('$name', async ({ copy, known, service, answer, copyAfter, markerAfter }) => {
  // `{}` is truthy, so the empty copy does get stored. It has no `en` and therefore counts as no
  // copy, which makes the answer wait for the download.
  if (copy) await AsyncStorage.set('verbiage', copy)
  if (known) await AsyncStorage.set('last_updated_verbiage', { verbiages: known })
  serve(service)

  expect(await getVerbiage('en')).toEqual(answer)
  await settled()
  expect(await stored('verbiage')).toEqual(copyAfter)
  expect((await stored<{ verbiages: number }>('last_updated_verbiage'))?.verbiages).toBe(markerAfter)
})

test('newer texts show without a restart, and the user’s token stays here', async () => {
  await AsyncStorage.set('verbiage', OLD)
  serve({ marker: 2, texts: NEW })
  await getVerbiage('en')
  await settled()

  expect(t('greeting')).toBe('New')
  expect(requests.map(({ path }) => path)).toEqual(['/last-update', '/generate?tag=brv&locales=en,se'])
  // `beforeEach` has stored 'secret' as the access token; the recorded requests include their
  // headers, where it would show up.
  expect(JSON.stringify(requests)).not.toContain('secret')
})

test('a stored copy is answered while the service stays silent', async () => {
  await AsyncStorage.set('verbiage', OLD)
  let giveUp = () => {}
  // The request stays open until `giveUp` rejects it, so an answer that waited for the service
  // would hang the next line.
  global.fetch = jest.fn(() => new Promise<Response>((_, reject) => (giveUp = () => reject(new Error('Timeout')))))
  expect(await getVerbiage('en')).toEqual(OLD)
  await settled()
  giveUp()
})

test('when storage fails, the built-in texts serve and the stored copy stays', async () => {
  await AsyncStorage.set('verbiage', OLD)
  serve({ marker: 2, texts: NEW })
  // Only the first read fails, the one for the copy. The error ends `getVerbiage` before any
  // download, so NEW isn't stored over OLD, and the last line can read the store again.
  jest.spyOn(deviceStore, 'getItem').mockRejectedValueOnce(new Error('Full'))
  expect(await getVerbiage('en')).toEqual(i18n)
  await settled()
  expect(await stored('verbiage')).toEqual(OLD)
})

test('the older set-up shows the served texts; without network those that are there stay', async () => {
  serve({ texts: { en: { greeting: 'Served' } } })
  await setupVerbiage()
  expect(t('greeting')).toBe('Served')
  expect(await generateLang()).toEqual({ en: { translation: { greeting: 'Served' } } })
  serve({})
  await setupVerbiage()
  expect(t('greeting')).toBe('Served')
  expect(await generateLang()).toEqual({})
  await settled()
})
