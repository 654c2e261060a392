/**
 * Keeps controls from doing a thing twice: `run(work)` does nothing while the promise that `work` answered is open. Of
 * several things in one control, the `key` tells which is meant.
 */
export function createLock() {
  const busy = new Set<unknown>()
  return function run(work: () => unknown, key?: unknown) {
    if (busy.has(key)) return
    const result = work()
    if (!isPromise(result)) return
    busy.add(key)
    void Promise.resolve(result).finally(() => busy.delete(key))
  }
}

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof value === 'object' && value !== null && 'then' in value
