type Press = {
  /** Of several things in one control, tells which is meant. */
  key?: unknown
  /** It is the second tap of a double one. */
  isRepeated?: boolean
}

/** The control that was pressed last. */
let latest: unknown

/**
 * Keeps controls from doing a thing twice: `run(work)` does nothing while the promise that `work` answered is open, nor
 * for the second tap of a double one, though the answer may be there already. Nor does it where the first tap met another
 * control, and has brought this one under the finger.
 */
export function createLock() {
  const busy = new Set<unknown>()
  let hasBegun = false
  return function run(work: () => unknown, { key, isRepeated = false }: Press = {}) {
    const isSame = latest === busy
    latest = busy
    if (busy.has(key) || (isRepeated && (hasBegun || !isSame))) return
    const result = work()
    hasBegun = isPromise(result)
    if (!isPromise(result)) return
    busy.add(key)
    void Promise.resolve(result).finally(() => busy.delete(key))
  }
}

export const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof value === 'object' && value !== null && 'then' in value
