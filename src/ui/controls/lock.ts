import { isClaimed } from '@/api/client/failures'
import { t } from '@/i18n'
import { reportError } from '@/platform/crashes'
import { showToast } from '@/platform/messages'

export type Press = {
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
    const result = attempt(work)
    hasBegun = isPromise(result)
    if (!isPromise(result)) return
    busy.add(key)
    void Promise.resolve(result).finally(() => busy.delete(key))
  }
}

/**
 * Does what the user asked for. What it throws would end the app on phones, and a promise of it that fails would do so
 * in silence: both are reported, and the user told. Controls do this by themselves; other places that hear the user call it.
 */
export function attempt(work: () => unknown) {
  try {
    const result = work()
    return isPromise(result) ? Promise.resolve(result).catch(tellFault) : result
  } catch (error) {
    return tellFault(error)
  }
}

function tellFault(error: unknown) {
  if (isClaimed(error)) return
  reportError(error)
  showToast({ type: 'error', text1: t('Something went wrong.') })
}

export const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof value === 'object' && value !== null && 'then' in value
