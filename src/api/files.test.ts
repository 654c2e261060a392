/*
 * Sends one picked file through both upload functions, with the signing answer and the storage's
 * status faked, then compares what each returns and what reached the storage.
 */
import { putFile } from '@/platform/uploads'
import { signFile, vaporRequest } from './files'

jest.mock('@/platform/uploads', () => ({ putFile: jest.fn() }))
jest.mock('@/platform/log')

const SIGNED = { key: 'abc', url: 'https://storage.test/abc?signature=1' }
const REFUSED = { status: 'error', message: 'Too large' }
const file = { uri: 'blob:1', name: 'Plan.pdf', type: 'application/pdf' }

test.each([
  ['that arrives has a key', SIGNED, 200, SIGNED, 1],
  ['that the storage refuses has none', SIGNED, 403, null, 1],
  ['that the server refuses has none, and goes nowhere', REFUSED, 200, null, 0],
])('a file %s', async (_, signing, status, answer, puts) => {
  // The refusal comes with HTTP 200 too, so only its body, without `key` and `url`, differs.
  globalThis.fetch = (async () => ({ status: 200, json: async () => signing })) as unknown as typeof fetch
  jest.mocked(putFile).mockClear().mockResolvedValue(status)

  expect(await signFile({ file, bucket: 'local', content_type: file.type, expires: '', visibility: '' })).toEqual(
    answer,
  )
  // The older way says false instead.
  expect(await vaporRequest(file)).toEqual(answer ?? false)
  // Both functions put the file once per row. Refused signing ends before `putFile`, so no calls
  // are expected.
  expect(jest.mocked(putFile).mock.calls).toEqual(
    Array(2 * puts).fill([SIGNED.url, file, file.type, { signal: expect.anything() }]),
  )
})
