/*
 * Runs the same two tests on the export of time sheets and on that of leave, with storage, files
 * and `fetch` replaced by fakes. `serve` gives the export the answer under test and any `/file?`
 * request a stored address, and it records each address asked, which shows where requests went and
 * how many there were.
 */
import { openFile, saveFile } from '@/platform/files'
import { settings } from '@/platform/settings'
import { exportLeave } from './leaves'
import { exportTimesheets } from './timesheets'

jest.mock('@/platform/storage', () => ({
  stored: async (key: string) => (key === 'activeAppMode' ? 'sandbox' : null),
}))
jest.mock('@/platform/files', () => ({ saveFile: jest.fn(async () => 'file'), openFile: jest.fn(async () => {}) }))

/** Lets the server answer an export so, and tells what it is asked for. */
function serve(answer: unknown) {
  const stored = { status: 'success', data: { url: 'https://store/1' } }
  const asked: string[] = []
  globalThis.fetch = (async (url: string) => {
    asked.push(url)
    return { status: 200, json: async () => (url.includes('/file?') ? stored : answer) }
  }) as typeof fetch
  return asked
}

// Forgets earlier calls but keeps the answers given to `jest.fn`, which both tests need.
beforeEach(jest.clearAllMocks)

describe.each([
  ['time sheets', () => exportTimesheets({ payload: { from: '', to: '' } }), (data: string) => ({ data })],
  ['leave', () => exportLeave({ filters: {} }), (body: string) => body],
])('the export of %s', (_, run, answerWith) => {
  test('saves and shows the file to which the answer leads, from the server in use', async () => {
    const asked = serve(answerWith('exports/a&b.xlsx'))
    await run()
    expect(asked.every((url) => url.startsWith(settings.SANDBOX_BASE))).toBe(true)
    // Unencoded, the `&` would end the parameter and leave `exports/a` as the path.
    expect(asked[1]).toContain('/file?path=exports%2Fa%26b.xlsx')
    expect(saveFile).toHaveBeenCalledWith(expect.objectContaining({ url: 'https://store/1' }))
    expect(openFile).toHaveBeenCalledWith('file')
  })

  test('fails with the answer when that names no file', async () => {
    const refusal = { status: 'success', message: 'Not yet.', data: { reasons: ['Pending'] } }
    const asked = serve(refusal)
    await expect(run()).rejects.toBe(refusal)
    // Only the export itself was asked for, never a file.
    expect(asked).toHaveLength(1)
  })
})
