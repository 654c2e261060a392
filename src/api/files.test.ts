import { signFile } from './files'

jest.mock('@/platform/storage', () => ({ stored: async (key: string) => (key === 'accessToken' ? 'secret' : null) }))
jest.mock('@/platform/log')

const SIGNED = { key: 'abc', url: 'https://storage.test/abc?signature=1' }
const REFUSED = { status: 'error', message: 'Too large' }
const file = { uri: 'blob:1', name: 'Plan.pdf', type: 'application/pdf', file: new Blob(['%PDF']) }

test.each([
  ['that arrives has a key', SIGNED, 200, SIGNED, 1],
  ['that the storage refuses has none', SIGNED, 403, null, 1],
  ['that the server refuses has none, and goes nowhere', REFUSED, 200, null, 0],
])('a file %s', async (_, signing, status, answer, puts) => {
  const stored: unknown[] = []
  globalThis.fetch = (async (url: string, options: object) => {
    if (url !== SIGNED.url) return { status: 200, json: async () => signing }
    stored.push(options)
    return { status }
  }) as typeof fetch

  expect(await signFile({ file, bucket: 'local', content_type: file.type, expires: '', visibility: '' })).toEqual(
    answer,
  )
  // The storage is another's host: no token goes there.
  const put = { method: 'PUT', headers: { 'Content-Type': file.type }, body: file.file }
  expect(stored).toEqual(Array(puts).fill(put))
})
