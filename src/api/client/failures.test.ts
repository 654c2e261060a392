/*
 * Pins down which words of a failure reach the user: first what `messageOf` picks, then the two
 * lines of the toast that `tellUnclaimed` shows.
 */
import { setMessageHost, type Toast } from '@/platform/messages'
import { messageOf, tellUnclaimed, withStatus } from './failures'

const INVALID = 'The given data was invalid.'
const UNKNOWN = 'Something went wrong. Please try again.'

// Reasons in `data` win over words about a field, and those over `message`. An empty list yields
// nothing, so the search goes on from `email` into the list and object under `shifts`.
test.each([
  [{ message: INVALID, errors: { email: ['It is taken.', 'It is long.'], name: ['It is short.'] } }, 'It is taken.'],
  [{ message: INVALID, errors: { email: [], shifts: [{ start: ['It lies in the past.'] }] } }, 'It lies in the past.'],
  [{ message: INVALID, errors: { email: 'It is taken.' } }, 'It is taken.'],
  [{ message: 'Not now.', errors: {} }, 'Not now.'],
  [{ message: 'Not now.', data: { reasons: ['Too late', 'Full'] } }, 'Too late\nFull'],
  [new Error('No connection.'), 'No connection.'],
  ['Plain words', 'Plain words'],
  [{ message: '' }, UNKNOWN],
  [undefined, UNKNOWN],
])('%j says "%s"', (failure, words) => {
  expect(messageOf(failure)).toBe(words)
})

// The second line falls away when it would repeat the first. A status of 500 drops the title too,
// since "Not invited" might be untrue.
test.each([
  [{ message: INVALID, errors: { email: ['It is taken.'] } }, undefined, [INVALID, 'It is taken.']],
  [{ message: INVALID, errors: { email: ['It is taken.'] } }, 'Not invited', ['Not invited', 'It is taken.']],
  [{ message: 'It is taken.', errors: { email: ['It is taken.'] } }, undefined, ['It is taken.', undefined]],
  // Nobody knows whether it was made.
  [withStatus({ message: 'Broken.' }, 500), 'Not invited', ['Broken.', undefined]],
])('a toast says of %j, titled %s, no word twice', (failure, errorTitle, lines) => {
  // The toast waits in a `setTimeout`, so the clock is faked before the call and run before the
  // check.
  jest.useFakeTimers()
  const told: Toast[] = []
  setMessageHost({ showToast: (toast) => told.push(toast), ask: async () => '' })
  tellUnclaimed(failure, { errorTitle })
  jest.runAllTimers()
  expect(told.map(({ text1, text2 }) => [text1, text2])).toEqual([lines])
})
