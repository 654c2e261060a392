import { overLatest } from './overLatest'

jest.useFakeTimers()

const NOTE = { comment: 'On time.', is_viewable: true }

test.each<[string, read: () => Promise<typeof NOTE>, is_viewable: boolean]>([
  ['are read', async () => ({ ...NOTE, is_viewable: false }), false],
  ['take too long', () => new Promise(() => {}), true],
  ['can’t be read', () => Promise.reject(new Error('No answer')), true],
])('an edited note is sent, though the changes of others %s', async (_, read, is_viewable) => {
  const sending = overLatest({ read, before: NOTE, after: { ...NOTE, comment: 'Late.' } })
  await jest.advanceTimersByTimeAsync(2000)
  expect(await sending).toEqual({ comment: 'Late.', is_viewable })
})
