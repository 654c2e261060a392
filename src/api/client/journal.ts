// What was changed in this session, held against all that is read. A reading that began before a change is shown as it is
// after it, and done again. So whoever describes a change thinks of no list that is out of sight, refused, or on its way.
import { notifyManager, QueryCache, replaceEqualDeep, type Query, type QueryKey } from '@tanstack/react-query'
import { log } from '@/platform/log'

/** Paths, or what is found in them. */
export type Paths = readonly (string | RegExp)[]

export type Change = {
  /** What was read from there is read again. */
  makesOld?: Paths
  /** How what was read looks until then. Whatever shows the change already stays as it is. */
  show?: (data: unknown, key: QueryKey) => unknown
  /** Records that the user has done away with. */
  gone?: { path: string; ids: readonly number[] }
}

export type Noted = Change & { at: number }

let journal: Noted[] = []
let position = 0

/** Where the journal stood when a query was asked for last, and when that was asked for which it shows. */
const askedAt = new WeakMap<Query, number>()
const shownAt = new WeakMap<Query, number>()

export const pathOf = ([first]: QueryKey) => String(Array.isArray(first) ? first[0] : first)

const isAmong = (paths: Paths = [], path: string) =>
  paths.some((each) => (typeof each === 'string' ? each === path : each.test(path)))

const isOldBy = (query: Query) => (change: Change) => isAmong(change.makesOld, pathOf(query.queryKey))

const since = (at: number) => journal.filter((change) => change.at > at)

/** What nothing changes in stays the very same: all else is drawn again. */
function after(data: unknown, { show }: Change, key: QueryKey) {
  const shown = show ? replaceEqualDeep(data, show(data, key)) : data
  // What is read meanwhile may show it already.
  if (__DEV__ && show && shown !== data && replaceEqualDeep(shown, show(shown, key)) !== shown) {
    log.error('A change says "one more" and not "has these": laid over twice it comes to something else.', pathOf(key))
  }
  return shown
}

/** Lays what a query has missed over its data. */
function catchUp(query: Query, missed: Change[]) {
  const { data } = query.state
  if (data === undefined) return
  const shown = missed.reduce((known, change) => after(known, change, query.queryKey), data as unknown)
  if (shown !== data) query.setState({ data: shown })
}

/** What is in sight is read again at once, the rest when it is next seen. */
async function makeOld(query: Query) {
  query.invalidate()
  // Whatever is being read may have begun before the change.
  if (query.isActive()) await query.fetch(undefined, { cancelRefetch: true }).catch(() => {})
}

/** Notes what the server has done, or may have done. `reading` ends once what is in sight has been read again. */
export function note(change: Change): Noted & { reading: Promise<unknown> } {
  position += 1
  const noted = { ...change, at: position }
  journal.push(noted)
  const queries = queryCache.getAll()
  return notifyManager.batch(() => {
    queries.forEach((query) => catchUp(query, [change]))
    return { ...noted, reading: Promise.all(queries.filter((query) => isOldBy(query)(change)).map(makeOld)) }
  })
}

/** For another session, or another server. */
export function forgetJournal() {
  journal = []
  waiting.clear()
}

/** Who waits until a change is shown. */
const waiting = new Set<() => void>()
const look = () => waiting.forEach((check) => check())

export const queryCache = new QueryCache({
  onSuccess(_, known) {
    const query = known as Query
    const asked = askedAt.get(query) ?? position
    catchUp(query, since(asked))
    // With one more page the others are no younger.
    if (!query.state.fetchMeta?.fetchMore) shownAt.set(query, asked)
    if (since(shownAt.get(query) ?? asked).some(isOldBy(query))) void makeOld(query)
    look()
  },
})

queryCache.subscribe((event) => {
  if (event.type === 'removed') look()
  if (event.type !== 'updated') return
  const { action, query } = event
  if (action.type === 'fetch') askedAt.set(query, position)
  // Put there by hand.
  if (action.type === 'success' && action.manual && !shownAt.has(query)) shownAt.set(query, position)
})

/** Answers once nothing that is read again for that change shows it as it was before; `active`: nothing in sight. */
export const untilShown = (change: Noted, type: 'all' | 'active') =>
  new Promise<void>((resolve) => {
    const isBehind = (query: Query) =>
      isOldBy(query)(change) && (shownAt.get(query) ?? askedAt.get(query) ?? position) < change.at
    const check = () => {
      if (queryCache.findAll({ type, predicate: isBehind }).length) return
      waiting.delete(check)
      resolve()
    }
    waiting.add(check)
    check()
  })

/** Whether the user has done away with one of these records since that change. */
export const areGone = ({ at, makesOld }: Noted, ids: readonly unknown[]) =>
  since(at).some(({ gone }) => gone && isAmong(makesOld, gone.path) && gone.ids.some((id) => ids.includes(id)))
