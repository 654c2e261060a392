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

/** What an error or a refused answer says: nobody is told of a failure without words. */
export function messageOf(error: unknown) {
  if (typeof error !== 'object') return String(error)
  const { message, errors, data } = (error ?? {}) as Partial<ApiResponse<{ reasons?: string[] } | null>>
  return (
    data?.reasons?.join('\n') ||
    message ||
    Object.values(errors ?? {})[0]?.[0] ||
    t('Something went wrong. Please try again.')
  )
}

/** Shows the server's words in a toast: what went wrong and, unless a title stands above it, what it says of a field. */
function tell(failure: unknown, errorTitle?: string) {
  const message = messageOf(failure)
  if (errorTitle) return showToast({ type: 'error', text1: t(errorTitle), text2: message })
  const [firstField] = Object.values((failure as Partial<ApiResponse> | null)?.errors ?? {})
  const detail = firstField?.[0]
  showToast({ type: 'error', text1: message, text2: detail === message ? undefined : detail })
}

const claimed = new WeakSet<object>()

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null

/** For code that shows a failure, or tells of it in words of its own. */
export function claim(failure: unknown) {
  if (isObject(failure)) claimed.add(failure)
}

/** Hears of every change that failed. */
export function tellUnclaimed(failure: unknown, { errorTitle, isSilent }: { errorTitle?: string; isSilent?: boolean }) {
  if (isSilent) return
  // Later: whoever sent the change has yet to hear of it.
  setTimeout(() => {
    if (!isObject(failure) || !claimed.has(failure)) tell(failure, errorTitle)
  })
}
