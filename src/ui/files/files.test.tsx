/*
 * Tests picking, uploading and saving through the drawn controls, with the file picker, the
 * storage and the server replaced. `pick` presses the real button, `store` ends one upload with a
 * status of the test's choice, and `requests` records what the server was asked. `beforeEach` sets
 * the replacements up again, since the tests depend on the count of requests. Uploads of one pick
 * run one after the other, so a test has to end them in that order.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { act, configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import type { ReactElement } from 'react'
import { endSession } from '@/api/client/endSession'
import { queryClient } from '@/api/client/queryClient'
import type { StoredFile } from '@/api/files'
import { pickFiles } from '@/platform/filePicker'
import { showToast } from '@/platform/messages'
import { AsyncStorage } from '@/platform/storage'
import { putFile } from '@/platform/uploads'
import { OverlayHost } from '../overlay/OverlayHost'
import type { SheetHolder } from '../sheets/SheetModal'
import { Upload } from './Upload'
import { UploadDocumentSheet } from './UploadDocumentSheet'

// Jest lifts these calls above the imports, so the components get the replacements. A plain string
// in place of a component is drawn as an element of that name.
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
jest.mock('@/platform/pdf', () => ({ PdfPages: 'Pdf' }))
jest.mock('@/platform/uploads', () => ({ putFile: jest.fn() }))
// The rest of the module stays real: the document sheet reads `types` from it while loading.
jest.mock('@/platform/filePicker', () => ({ ...jest.requireActual('@/platform/filePicker'), pickFiles: jest.fn() }))
jest.mock('@/platform/messages', () => ({ ...jest.requireActual('@/platform/messages'), showToast: jest.fn() }))
configure({ defaultIncludeHiddenElements: true })
// Finished uploads would keep the test process waiting.
queryClient.setDefaultOptions({ mutations: { gcTime: 0 } })

type Body = Record<string, unknown>
/**
 * In order of arrival. A request is recorded before its answer is made, so the first one is
 * answered with `key1`.
 */
const requests: { name: string; body: Body }[] = []
/** The uploads under way, by file name: called with the storage's answer, they end. */
const uploads = new Map<string, (status: number) => void>()

/** Attaches every file but one. */
const attach = (body: Body) =>
  body.name === 'Refused.pdf'
    ? { success: false, message: 'Too many files.' }
    : { success: true, data: { id: 7, path: `path/${body.key}` } }

beforeEach(async () => {
  jest.clearAllMocks()
  // Emptied in place, which also starts the numbering of the keys again.
  requests.length = 0
  jest.spyOn(console, 'error').mockImplementation()
  // The upload stays pending until a test calls the stored `resolve`, so tests can act while it is
  // under way.
  jest.mocked(putFile).mockImplementation((_, { name }) => new Promise((resolve) => uploads.set(name, resolve)))
  await AsyncStorage.set('accessToken', 'secret')
  globalThis.fetch = jest.fn(async (url: string, { method, body }: { method: string; body: string }) => {
    const request = { name: `${method} ${url.replace(/.*\/api\//, '')}`, body: JSON.parse(body) }
    requests.push(request)
    // Attaching counts too, so keys skip numbers. In the first test A.pdf is signed by request 1
    // and attached by 2, Lost.pdf is signed by 3 and fails in the storage, Refused.pdf takes 4 and
    // 5, and D.pdf is signed by 6: hence `path/key6`.
    const key = `key${requests.length}`
    const isSigning = request.name.endsWith('signed-storage-url')
    const answer = isSigning ? { key, url: `https://store/${key}` } : attach(request.body)
    // A refusal has status 200 as well; `success: false` and the message in the body tell it
    // apart.
    return { status: 200, json: async () => ({ status: 'success', message: '', ...answer }) }
  }) as unknown as typeof fetch
})

const show = (element: ReactElement) =>
  render(
    <QueryClientProvider client={queryClient}>
      <OverlayHost>{element}</OverlayHost>
    </QueryClientProvider>,
  )

/**
 * The picker's answer has to be set before the press that asks for it.
 */
async function pick(...names: string[]) {
  const files = names.map((name) => ({ uri: `file:///${name}`, name, type: 'application/pdf' }))
  jest.mocked(pickFiles).mockResolvedValueOnce(files)
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Add attachment' })))
}

async function store(name: string, status = 200) {
  // Signing comes before the upload, and earlier files of the pick before both, so the upload may
  // not have begun yet.
  await waitFor(() => expect(uploads.has(name)).toBe(true))
  await act(async () => uploads.get(name)?.(status))
  // A later upload of the same name must be waited for, not mistaken for this one.
  uploads.delete(name)
}

function showUpload() {
  const events: string[] = []
  show(
    <Upload
      isMultiple
      isTemporary
      handleCallback={(files) => events.push(files.map(({ name, key }) => `${name} at ${key}`).join())}
      onUploadEnd={() => events.push('end')}
    />,
  )
  return events
}

test('refused files leave with a word to the user, the others are handed over', async () => {
  const events = showUpload()
  await pick('A.pdf', 'Lost.pdf', 'Refused.pdf', 'D.pdf')
  await store('A.pdf')
  await store('Lost.pdf', 403)
  await store('Refused.pdf')
  await store('D.pdf')
  // `onUploadEnd` comes before the files are handed over, and all files of a pick come in one
  // call.
  await waitFor(() => expect(events).toEqual(['end', 'A.pdf at path/key1,D.pdf at path/key6']))
  expect(jest.mocked(showToast).mock.calls).toMatchObject([
    [{ type: 'error', text1: 'Some error occurred when uploading', text2: 'Lost.pdf' }],
    [{ type: 'error', text2: 'Refused.pdf: Too many files.' }],
  ])
  expect(screen.queryByText(/Lost|Refused/)).toBeNull()
  // The second request attaches A.pdf. Options that weren't given are undefined and vanish in the
  // JSON, while `entity_type` falls back to `users`.
  expect(requests[1]?.body).toEqual({ key: 'key1', name: 'A.pdf', entity_type: 'users', is_temporary: true })
})

test('uploading ends with the last of several picks, and what was removed meanwhile is left out', async () => {
  const events = showUpload()
  await pick('A.pdf', 'B.pdf', 'C.pdf')
  await pick('D.pdf')
  // A.pdf is already on its way, so it is uploaded and then left out; B.pdf is still waiting and
  // is skipped before it is signed.
  fireEvent.press(screen.getByRole('button', { name: 'Remove A.pdf' }))
  fireEvent.press(screen.getByRole('button', { name: 'Remove B.pdf' }))
  await store('A.pdf')
  await store('C.pdf')
  // The first pick is over, but D.pdf of the second is still uploading: its file is handed over
  // without an `end`.
  await waitFor(() => expect(events).toEqual([expect.stringMatching(/^C.pdf at \S+$/)]))
  await store('D.pdf')
  await waitFor(() => expect(events.slice(1)).toEqual(['end', expect.stringMatching(/^D.pdf/)]))
  expect(uploads.has('B.pdf')).toBe(false)
})

test('uploads end without a word when their user signs out', async () => {
  const events = showUpload()
  await pick('A.pdf', 'B.pdf')
  await waitFor(() => expect(uploads.has('A.pdf')).toBe(true))
  // Files go one by one, so the last call is that of A.pdf.
  const signal = jest.mocked(putFile).mock.lastCall?.[3]?.signal
  await act(() => endSession(true))
  expect(signal?.aborted).toBe(true)
  await AsyncStorage.set('accessToken', 'of the next one')
  // The storage answers after the sign-out. A.pdf must not be attached under the next user's
  // token, and B.pdf must not even be signed.
  await store('A.pdf')
  expect(requests.map(({ name }) => name)).toEqual(['POST signed-storage-url'])
  expect(events).toEqual([])
  expect(showToast).not.toHaveBeenCalled()
  queryClient.clear()
})

const CONTRACT: StoredFile = {
  id: 5,
  name: 'contract.pdf',
  display_name: 'Contract',
  type: 'pdf',
  path: 'path/5',
  image_url: 'https://store/5',
  expire_at: '2024-07-01 12:00:00',
  is_viewable: false,
  is_temporary: false,
  entity_type: 'users',
  entity_id: 102,
  created_at: '2024-01-01 08:00:00',
}

async function openDocument(item?: StoredFile) {
  const sheet: SheetHolder = { current: null }
  const onSheetClose = jest.fn()
  show(<UploadDocumentSheet reference={sheet} item={item} entityId={102} onSheetClose={onSheetClose} />)
  // Drawing the sheet has filled `sheet.current`; the form is there once the save button is found.
  act(() => sheet.current?.open())
  await screen.findByRole('button', { name: 'Save changes' })
  return { sheet, onSheetClose }
}

const press = (role: 'button' | 'checkbox', name: string) =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })))

test('a document is edited: a failure is told and keeps the form, the second try closes it', async () => {
  const { sheet, onSheetClose } = await openDocument(CONTRACT)
  expect(screen.getByText('Jul 01, 2024 @ 12:00')).toBeTruthy()
  fireEvent.changeText(screen.getByLabelText('Title'), 'Agreement')
  // This one call bypasses the recording `fetch`, so `requests` holds the second try alone.
  jest.mocked(fetch).mockRejectedValueOnce(new Error('offline'))
  await press('button', 'Save changes')
  await waitFor(() => expect(showToast).toHaveBeenCalledWith(expect.objectContaining({ type: 'error' })))
  expect(sheet.current?.show).toBe(true)

  await press('button', 'Save changes')
  await waitFor(() => expect(onSheetClose).toHaveBeenCalledWith(true))
  expect(requests).toMatchObject([
    { name: 'PUT file/5', body: { ...CONTRACT, display_name: 'Agreement', expire_at_enabled: true } },
  ])
})

test('a new document needs a file; its expiry is written in Stockholm time', async () => {
  // In July Stockholm is two hours ahead of UTC, so 22:30 on the 1st is 00:30 on the 2nd.
  // `advanceTimers` keeps the faked clock running, so that waiting still works.
  jest.useFakeTimers({ now: new Date('2024-07-01T22:30:00Z'), advanceTimers: true })
  const { onSheetClose } = await openDocument()
  // A new document has no expiry, so the box starts ticked; this press unticks it and sets the
  // present time.
  await press('checkbox', 'Never expires')
  await press('button', 'Save changes')
  expect(screen.getByText('Please upload a document')).toBeTruthy()

  await pick('Plan.pdf')
  await store('Plan.pdf')
  await press('button', 'Save changes')
  await waitFor(() => expect(onSheetClose).toHaveBeenCalledWith(true))
  // The first request signed the file. `autoUpload` is off, so nothing attached it, and the save
  // without a file sent nothing: the second request is the save itself.
  expect(requests[1]).toMatchObject({
    name: 'POST file',
    body: { key: 'key1', name: 'Plan.pdf', display_name: null, entity_id: 102, expire_at: '2024-07-02 00:30:00' },
  })
  jest.useRealTimers()
})
