type Press = {
  /** Of several things in one control, tells which is meant. */
  key?: unknown
  /** It may be the second half of a double press. */
  isRepeated?: boolean
}

/** How quickly the second press of a double one follows, in milliseconds. */
const DOUBLE_PRESS = 500

/**
 * Keeps controls from doing a thing twice: `run(work)` does nothing while the promise that `work` answered is open, nor
 * for the second half of a double press, though the answer may be there already.
 */
export function createLock() {
  const busy = new Set<unknown>()
  let begunAt = -Infinity
  return function run(work: () => unknown, { key, isRepeated = false }: Press = {}) {
    if (busy.has(key) || (isRepeated && Date.now() - begunAt < DOUBLE_PRESS)) return
    const result = work()
    if (!isPromise(result)) return
    busy.add(key)
    begunAt = Date.now()
    void Promise.resolve(result).finally(() => busy.delete(key))
  }
}

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof value === 'object' && value !== null && 'then' in value
