/*
 * Runs `viewFile`, `deleteCopies` and `plainName` against a disk that is a map from path to
 * content, with the network and the viewer mocked. A download writes into the map, a rename moves
 * the entry, and `shown` reads what lies at the path last handed to the viewer. The map outlives a
 * single test, so each one uses addresses of its own or empties it first.
 */
import { open } from 'react-native-file-viewer-turbo'
import { deleteCopies, viewFile } from './files'
import { plainName } from './files.shared'

// `viewFile` waits 500 ms after a fresh download. The fake clock moves along with real time, so
// that wait still ends.
jest.useFakeTimers({ advanceTimers: true })

/** What lies on the device: path and content. */
const mockDisk = new Map<string, string>()
const mockFetch = jest.fn(async (url: string) => `content of ${url.split('?')[0]}`)

jest.mock('react-native-blob-util', () => ({}))
jest.mock('react-native-file-viewer-turbo', () => ({
  open: jest.fn(async (_uri: string, { onDismiss }: { onDismiss: () => void }) => onDismiss()),
}))
jest.mock('expo-file-system', () => {
  const pathOf = (parts: (string | { uri: string })[]) =>
    parts.map((part) => (typeof part === 'string' ? part : part.uri)).join('/')
  class Place {
    uri: string
    constructor(...parts: (string | { uri: string })[]) {
      this.uri = pathOf(parts)
    }
    create() {}
    get exists() {
      // Folders have no entry of their own: one exists while some path begins with its address.
      return [...mockDisk.keys()].some((path) => path.startsWith(this.uri))
    }
    delete() {
      for (const path of [...mockDisk.keys()]) if (path.startsWith(this.uri)) mockDisk.delete(path)
    }
    rename(name: string) {
      const content = mockDisk.get(this.uri) ?? ''
      mockDisk.delete(this.uri)
      this.uri = this.uri.replace(/[^/]*$/, name)
      mockDisk.set(this.uri, content)
    }
    static async downloadFileAsync(url: string, file: Place) {
      // Part of the content lies there before the fetch settles, so a rejected fetch leaves a
      // broken draft behind.
      mockDisk.set(file.uri, 'the beginning of')
      mockDisk.set(file.uri, await mockFetch(url))
      return file
    }
  }
  return { File: Place, Directory: Place, Paths: { cache: 'cache', document: 'document' } }
})

const shown = () => mockDisk.get(jest.mocked(open).mock.lastCall?.[0] ?? '')

test('a copy is shown again for its own address alone', async () => {
  const cv = (person: string) => ({ url: `https://store/${person}?signature=${Math.random()}`, name: 'CV.pdf' })
  for (const person of ['anna', 'bo', 'anna']) {
    await viewFile(cv(person))
    expect(shown()).toBe(`content of https://store/${person}`)
  }
  // Three views, two downloads: the query isn't part of the folder's name, so the second "anna"
  // finds the first one's copy.
  expect(mockFetch).toHaveBeenCalledTimes(2)
  deleteCopies()
  expect(mockDisk.size).toBe(0)
})

test('what a broken download left is never shown', async () => {
  const file = { url: 'https://store/plan', name: 'Plan.docx' }
  mockFetch.mockRejectedValueOnce(new Error('offline'))
  await expect(viewFile(file)).rejects.toThrow('offline')
  await viewFile(file)
  expect(shown()).toBe('content of https://store/plan')
})

test('what is given up while it is on its way is neither shown nor kept', async () => {
  const session = new AbortController()
  mockFetch.mockImplementationOnce(async () => {
    // The mocked download still completes after this, so the draft is there to be deleted before
    // `viewFile` rejects.
    session.abort()
    return 'a CV'
  })
  jest.mocked(open).mockClear()
  mockDisk.clear()
  await expect(viewFile({ url: 'https://store/late', name: 'CV.docx', signal: session.signal })).rejects.toThrow()
  expect(open).not.toHaveBeenCalled()
  expect(mockDisk.size).toBe(0)
})

// Separators are replaced before leading dots go: "../../databases/users" becomes
// "..-..-databases-users", then "-..-databases-users".
test.each([
  ['../../databases/users', '-..-databases-users'],
  ['..\\CV\u0000\n.pdf', '-CV--.pdf'],
  ['50% off? #1; new.pdf', '50- off- -1- new.pdf'],
  ['Årsavtal 2024 🙂.pdf', 'Årsavtal 2024 🙂.pdf'],
  ['...', 'file'],
])('the name %j becomes %j', (name, expected) => expect(plainName(name)).toBe(expected))
