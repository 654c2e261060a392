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

type Touch = { nativeEvent?: { pageX?: number; pageY?: number } }

/** How far apart the two taps may be, in points. */
const NEAR = 20

let latest = { control: undefined as unknown, time: -Infinity, x: 0, y: 0 }

/** Whether a press follows at once, at the same place, on one of another control: what that did has brought this one there. */
export function isMisplaced(control: unknown, press?: Touch) {
  const { pageX: x = NaN, pageY: y = NaN } = press?.nativeEvent ?? {}
  const before = latest
  latest = { control, time: Date.now(), x, y }
  const isNear = Math.hypot(x - before.x, y - before.y) < NEAR
  return before.control !== control && latest.time - before.time < DOUBLE_PRESS && isNear
}
