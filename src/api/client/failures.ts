// What the user reads when a request fails. Whoever shows a failure claims it; what nobody claims is told in a toast, so
// that a failure is told once, also when the user has left the screen that asked.
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { ApiResponse } from './gateway'

declare module '@tanstack/react-query' {
  interface Register {
    /** What a changing hook says of its failures: `useMutation({ mutationFn, meta: { errorTitle: '..' } })`. */
    mutationMeta: {
      /** Stands above the server's words. A key, or a text. */
      errorTitle?: string
      /** The user didn't ask for it, as with marks that are set in the background. */
      isSilent?: boolean
    }
  }
}

/** No answer came to a change, or none that can be read. */
export class LostAnswer extends Error {}

/** Whether "Failed to .." is true of it. */
export const hasFailed = (failure: unknown) => !mayBeDone(failure)

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/** The first words about a field, however deep they lie: lists may be in lists, and a text may stand without one. */
function wordsIn(errors: unknown): string | undefined {
  if (typeof errors === 'string') return errors
  return isObject(errors) ? Object.values(errors).map(wordsIn).find(Boolean) : undefined
}

/**
 * What an error or a refused answer says: nobody is told of a failure without words. Its reason comes first: `message` may
 * say no more than that the data was invalid.
 */
export function messageOf(error: unknown) {
  if (error && !isObject(error)) return String(error)
  const { message, errors, data } = (error ?? {}) as Partial<ApiResponse<{ reasons?: string[] } | null>>
  return data?.reasons?.join('\n') || wordsIn(errors) || message || t('Something went wrong. Please try again.')
}

/** Shows the server's words in a toast: what went wrong, in general or by its title, and the reason below. */
export function tellFailure(failure: unknown, errorTitle?: string, about?: string) {
  const reason = messageOf(failure)
  const { message } = (failure ?? {}) as Partial<ApiResponse>
  const heading = errorTitle && hasFailed(failure) ? t(errorTitle) : message || reason
  showToast({ type: 'error', text1: heading, text2: heading === reason ? undefined : reason, about })
}

/** Whether the server has refused: a record is gone, perhaps. Without an answer nothing is known. */
export const isRefusal = (failure: unknown) => Boolean(failure) && !(failure instanceof Error)

const httpStatuses = new WeakMap<object, number>()

/** A refused answer is thrown as it came; its HTTP status stands beside it. */
export function withStatus<Refusal extends object>(refusal: Refusal, httpStatus: number) {
  httpStatuses.set(refusal, httpStatus)
  return refusal
}

/** Whether the server says that it understood, but that this can't be done as things stand. */
export const isUnprocessable = (failure: unknown) => isObject(failure) && httpStatuses.get(failure) === 422

/** Whether the record is gone, or concerns the user no more. */
export const isOutOfReach = (failure: unknown) =>
  isObject(failure) && [403, 404].includes(httpStatuses.get(failure) ?? 0)

/** Whether the server has a problem of its own: that is no refusal, whatever it says. */
const isBroken = (failure: unknown) => isObject(failure) && (httpStatuses.get(failure) ?? 0) >= 500

/** Whether nobody knows more than before. */
export const isNoAnswer = (failure: unknown) => failure instanceof Error || isBroken(failure)

/** Whether a change may have been made all the same. */
export const mayBeDone = (failure: unknown) => failure instanceof LostAnswer || isBroken(failure)

const claimed = new WeakSet<object>()

/** For code that shows a failure, or tells of it in words of its own. */
export function claim(failure: unknown) {
  if (isObject(failure)) claimed.add(failure)
}

/** Whether somebody tells of it already. */
export const isClaimed = (failure: unknown) => isObject(failure) && claimed.has(failure)

/** By which toasts know the change that they are about. */
export const nameOf = ({ mutationKey }: { mutationKey?: readonly unknown[] }) => mutationKey?.join()

type Unclaimed = { errorTitle?: string; isSilent?: boolean; name?: string }

/** Hears of every change that failed. */
export function tellUnclaimed(failure: unknown, { errorTitle, isSilent, name }: Unclaimed) {
  if (isSilent) return
  // Later: whoever sent the change has yet to hear of it.
  setTimeout(() => {
    if (!isClaimed(failure)) tellFailure(failure, errorTitle, name)
  })
}
