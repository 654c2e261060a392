/*
 * Runs the journal against the shared query client, with readings whose answers the tests hand out
 * themselves. `open` puts an observer on one list, `approve` notes a change to it, and the tests
 * then check what the cache holds and how often the list was asked for. Order matters throughout:
 * whether a reading began before or after the change decides if the change is laid over it.
 * Journal and client outlive a test, so both are emptied after it.
 */
import { InfiniteQueryObserver, QueryObserver } from '@tanstack/react-query'
import { log } from '@/platform/log'
import { forgetJournal, note, untilShown } from './journal'
import { queryClient } from './queryClient'

afterEach(() => {
  forgetJournal()
  queryClient.clear()
})

type Row = { id: number; state: string }

/**
 * A tick that is asked for while promise callbacks run comes after those already queued, so the
 * steps that follow an answer are done by then.
 */
const settled = () => new Promise(process.nextTick)
const approve = () =>
  note({ makesOld: ['sheets'], show: (rows) => (rows as Row[]).map((row) => ({ ...row, state: 'approved' })) })

/** A list that is read when `answer` is called. */
function open(old?: Row[]) {
  // One entry for each reading, oldest first. A cancelled reading keeps its place, so `answer` has
  // to be called for it too before the next one gets its rows; null refuses a reading.
  const answers: ((rows: Row[] | null) => void)[] = []
  const queryFn = jest.fn(
    () =>
      new Promise<Row[]>((resolve, reject) =>
        answers.push((rows) => (rows ? resolve(rows) : reject({ status: 'fail' }))),
      ),
  )
  // A time just after 1970 makes the rows stale, so the observer reads again as soon as it
  // subscribes.
  if (old) queryClient.setQueryData(['sheets'], old, { updatedAt: 1 })
  const observer = new QueryObserver<Row[]>(queryClient, { queryKey: ['sheets'], queryFn })
  const close = observer.subscribe(() => {})
  const answer = async (rows: Row[] | null) => {
    answers.shift()?.(rows)
    await settled()
  }
  return { queryFn, close, answer, shown: () => queryClient.getQueryData<Row[]>(['sheets'])?.map(({ state }) => state) }
}

const PENDING = [{ id: 1, state: 'pending' }]
const CORRECTED = [{ id: 1, state: 'corrected' }]

test('a first reading that began before a change shows it, and is done again', async () => {
  const list = open()
  const shown = jest.fn()
  void untilShown(approve(), 'active').then(shown)
  await list.answer(PENDING)
  expect(list.shown()).toEqual(['approved'])
  // The approval is only laid over a reading that was asked for before it, so the list still
  // counts as behind. The second reading was asked for afterwards: its rows are shown unaltered
  // and end the wait.
  expect(shown).not.toHaveBeenCalled()
  // By now a colleague has gone on from there: what is younger than the change counts.
  await list.answer(CORRECTED)
  expect(list.shown()).toEqual(['corrected'])
  expect(shown).toHaveBeenCalled()
  expect(list.queryFn).toHaveBeenCalledTimes(2)
  list.close()
})

test('a list that is refused after a change stays as that has left it', async () => {
  const list = open(PENDING)
  approve()
  // As the list has data, the change cancels the running reading and starts another. These rows go
  // to the cancelled one and are dropped; the refusal below meets the second.
  await list.answer(PENDING)
  await list.answer(null)
  expect(list.shown()).toEqual(['approved'])
  list.close()
})

test('a list out of sight shows a change at once, and is read when it is next seen', async () => {
  const list = open(PENDING)
  await list.answer(PENDING)
  list.close()
  approve()
  expect(list.shown()).toEqual(['approved'])
  expect(list.queryFn).toHaveBeenCalledTimes(1)
  // The query was only marked as old while nobody observed it, so a new observer starts the
  // reading. That goes on after `close`, since `queryFn` doesn't use the abort signal.
  open().close()
  expect(queryClient.getQueryState(['sheets'])?.fetchStatus).toBe('fetching')
})

test('a change that would count twice what is counted already is told to who wrote it', () => {
  const complain = jest.spyOn(log, 'error').mockImplementation(() => {})
  queryClient.setQueryData(['unread'], 3)
  note({ show: () => 0 })
  expect(complain).not.toHaveBeenCalled()
  // The count is 0 by now: laid over once this gives 1, laid over again 2, hence the complaint.
  // The change before gives 0 both times.
  note({ show: (count) => Number(count) + 1 })
  expect(complain).toHaveBeenCalledTimes(1)
  complain.mockRestore()
})

test('what a change leaves as it is stays the very same', async () => {
  const rows = [...PENDING, { id: 2, state: 'approved' }]
  queryClient.setQueryData(['sheets'], rows)
  approve()
  const shown = queryClient.getQueryData<Row[]>(['sheets'])
  expect(shown?.[0]).not.toBe(rows[0])
  expect(shown?.[1]).toBe(rows[1])
  approve()
  expect(queryClient.getQueryData(['sheets'])).toBe(shown)
})

test('one more page makes an old list no younger', async () => {
  const queryFn = jest.fn(async ({ pageParam }: { pageParam: number }) => ({ page: pageParam }))
  const observer = new InfiniteQueryObserver(queryClient, {
    queryKey: ['pages'],
    queryFn,
    initialPageParam: 1,
    getNextPageParam: ({ page }: { page: number }) => page + 1,
  })
  const close = observer.subscribe(() => {})
  await settled()
  // The reading after the change fails, so page 1 still dates from before it. Page 2 is then read
  // as one more page, which leaves that date alone, and so both pages are read again: 1, 1, 2, 1,
  // 2.
  queryFn.mockRejectedValueOnce({ status: 'fail' })
  await note({ makesOld: ['pages'] }).reading
  await observer.fetchNextPage()
  await settled()
  expect(queryFn.mock.calls.map(([{ pageParam }]) => pageParam)).toEqual([1, 1, 2, 1, 2])
  close()
})
