/*
 * Sends real bytes from the browser's upload code, over a request class built on Node's HTTP, to a
 * test service that is started once and shared by the tests. What arrived is then read from the
 * service's own storage, messages and log. Standstill is tried on a server that never answers and
 * on a fake clock, and the phone's form on device files with the network call replaced.
 */
import { createServer, request, type ClientRequest } from 'node:http'
import type { AddressInfo } from 'node:net'
import { File as DeviceFile, Paths } from 'expo-file-system'
import { postFile, putFile } from '@/platform/uploads'
import { startForTests, type TestService } from '../../service/testing'
import { postFile as postFromPhone } from './uploads'
import { whileMoving } from './uploads.shared'

/** The browser's request, as far as uploads use it, on Node's own. */
class NodeRequest {
  upload: { onprogress?: (event: { loaded: number; total: number }) => void } = {}
  onloadend = () => {}
  /**
   * Stays 0 until an answer comes, which the upload code takes as nobody having answered.
   */
  status = 0
  request?: ClientRequest

  open(method: string, url: string) {
    this.request = request(url, { method })
    // A failed connection and `abort()` both end here with the status still 0, so the waiting
    // upload is rejected.
    this.request.on('error', () => this.onloadend())
    this.request.on('response', (answer) => {
      this.status = answer.statusCode ?? 0
      // The answer's body has to be drained, or its `end` would never come.
      answer.resume().on('end', () => this.onloadend())
    })
  }
  abort() {
    this.request?.destroy(new Error('aborted'))
  }
  async send(body: Blob | FormData) {
    // `Response` encodes either kind of body and names its content type, for a form with the
    // boundary between the parts.
    const encoded = new Response(body)
    const all = Buffer.from(await encoded.arrayBuffer())
    this.request?.setHeader('content-type', encoded.headers.get('content-type') ?? '')
    this.request?.setHeader('content-length', all.length)
    for (let sent = 0; sent < all.length; sent += CHUNK) {
      await new Promise((resolve) => this.request?.write(all.subarray(sent, sent + CHUNK), resolve))
      // A form is a little longer than its file, so its last chunk is a short one; the minimum
      // keeps the share from passing 1.
      this.upload.onprogress?.({ loaded: Math.min(sent + CHUNK, all.length), total: all.length })
    }
    this.request?.end()
  }
}

const CHUNK = 1_000_000
/**
 * Values wrap at 256, so the three chunks begin with 0, 64 and 128: a lost or swapped one would
 * show in the comparison.
 */
const bytes = Uint8Array.from({ length: 3_000_000 }, (_, index) => index)
const type = 'application/pdf'
/**
 * The name holds three quotes, a line break and a colon, which have a meaning in the head of a
 * form's part. In `safeName` each of these six characters has become a hyphen.
 */
const file = { uri: '', name: 'Å "1".pdf"\r\nX-Role: 1', type, file: new Blob([bytes], { type }) }
const safeName = 'Å -1-.pdf---X-Role- 1'

let service: TestService
let talent: Awaited<ReturnType<TestService['as']>>

beforeAll(async () => {
  // The upload code looks the class up when it sends, so setting it after the imports is early
  // enough.
  Object.assign(globalThis, { XMLHttpRequest: NodeRequest })
  service = await startForTests()
  talent = await service.as('talent')
})
afterAll(() => service.close())

test('a file lands whole, tells its progress, and takes no token along', async () => {
  const request = { bucket: 'local', content_type: type, expires: '', visibility: '' }
  const { url, key } = (await talent.post('signed-storage-url', request)).body
  const onProgress = jest.fn()
  expect(await putFile(url, file, type, { onProgress })).toBe(200)
  expect(onProgress).toHaveBeenLastCalledWith(1)
  expect(service.shared.storage.get(key)?.bytes?.equals(bytes)).toBe(true)
  expect((await service.ask('GET', 'test/log')).body.at(-1)).toMatchObject({ method: 'PUT', authorized: false })
})

test('a form brings the file whole, under a safe name, and its texts as they are', async () => {
  const { authToken: token } = (await talent.post('login-to-chat', { username: 'talent', password: '' })).body
  // The message has quotes, a line break and a start like a boundary's, and must still arrive
  // unchanged.
  const texts = { userId: 'c102', token, roomId: 'r7-102', msg: 'One "quoted"\r\n--line' }
  const url = `${service.address}/orb/index.php/chatplus/rooms/upload/r7-102`
  expect(await postFile(url, file, { part: 'file[]', texts })).toBe(200)
  const message = service.shared.messages.get('r7-102')?.at(-1)
  expect(message).toMatchObject({ msg: texts.msg, file: { name: safeName } })
  expect([...service.shared.storage.values()].at(-1)?.bytes?.equals(bytes)).toBe(true)
})

test('an upload that stands still, or is stopped, ends', async () => {
  // Without a request handler the server takes the bytes but never answers, so progress ends while
  // the upload still waits.
  const silent = createServer().listen(0)
  const url = `http://localhost:${(silent.address() as AddressInfo).port}`
  // A patience of 50 is counted in ten steps of 5 ms each.
  await expect(putFile(url, file, type, { patience: 50 })).rejects.toThrow('The upload stood still')
  const stop = new AbortController()
  const options = { signal: stop.signal, onProgress: () => stop.abort() }
  await expect(putFile(url, file, type, options)).rejects.toThrow('stopped')
  // The signal is already aborted here and would send no further event, so this call has to fail
  // before it starts.
  await expect(putFile(url, file, type, options)).rejects.toThrow('stopped')
  silent.close()
})

test('an upload may take as long as it moves', async () => {
  jest.useFakeTimers()
  let tell = (_share: number) => {}
  const ended = jest.fn()
  whileMoving((signal, onProgress) => {
    tell = onProgress
    return new Promise((_, reject) => signal.addEventListener('abort', reject))
  }).catch(ended)
  // The default patience is ten steps of 6 seconds. In 50 seconds eight or nine pass, and `tell`
  // sets the count back to 0 each time; the full minute after the loop reaches ten.
  for (let share = 0; share < 1; share += 0.1) {
    await jest.advanceTimersByTimeAsync(50_000)
    tell(share)
  }
  expect(ended).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(60_000)
  expect(ended).toHaveBeenCalled()
  jest.useRealTimers()
})

test('on phones the form names the file as the user does, from a copy that goes again', async () => {
  const picked = new DeviceFile(Paths.cache, '0b5c.pdf')
  picked.write('%PDF')
  const sent: DeviceFile[] = []
  // The copy is read during the upload, while it still exists. The failure then shows that it is
  // cleaned up even when nothing was sent.
  jest.spyOn(DeviceFile.prototype, 'upload').mockImplementation(async function (this: DeviceFile) {
    sent.push(this)
    expect(this.textSync()).toBe('%PDF')
    throw new Error('offline')
  })
  const form = { part: 'file[]', texts: {} }
  await expect(postFromPhone('https://chat.test', { ...file, uri: picked.uri }, form)).rejects.toThrow('offline')
  // `exists` is asked only now, after `postFile` has ended and deleted its folder.
  expect(sent.map(({ name, exists }) => [name, exists])).toEqual([[safeName, false]])
  expect(picked.exists).toBe(true)
})
