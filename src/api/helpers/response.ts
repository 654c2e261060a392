// Turns the outcome of something that the user asked for into what the user sees.
import { t, type Values } from '@/i18n'
import { ask, showToast, type QuestionButton, type Toast } from '@/platform/messages'
import { messageOf } from '../client/gateway'

export type ResponseOptions<Result, Failure> = {
  onSuccess?: (result: Result) => void
  /** A screen that shows the failure itself gives this; otherwise the server's words appear in a toast. */
  onError?: (error: Failure) => void
  successTitle?: string
  successMsg?: string
  errorTitle?: string
  errorMsg?: string
  /** Shows the server's message although the caller has an `onError`. */
  showApiError?: boolean
  showTranslatedApiError?: boolean
  successTitleParams?: Values
  successMsgParams?: Values
  errorTitleParams?: Values
  errorMsgParams?: Values
  toastProps?: Partial<Toast>
}

/** The pair of handlers for one call of a mutation: `mutate(payload, handleResponse({ successMsg: '..' }))`. */
export function handleResponse<Result = unknown, Failure = unknown>(options: ResponseOptions<Result, Failure> = {}) {
  const { successTitle, successMsg, errorTitle, errorMsg, toastProps } = options
  const say = (type: Toast['type'], text1: string, text2?: string) => showToast({ type, text1, text2, ...toastProps })

  function failureText(error: Failure) {
    if (errorMsg) return t(errorMsg, options.errorMsgParams)
    return options.showTranslatedApiError ? t(messageOf(error), options.errorMsgParams) : messageOf(error)
  }

  return {
    onSuccess(result: Result) {
      options.onSuccess?.(result)
      const message = successMsg && t(successMsg, options.successMsgParams)
      if (successTitle) say('success', t(successTitle, options.successTitleParams), message)
      else if (message) say('success', message)
    },
    onError(error: Failure) {
      options.onError?.(error)
      if (errorTitle) say('error', t(errorTitle, options.errorTitleParams), failureText(error))
      else if (errorMsg || options.showApiError || !options.onError) say('error', failureText(error))
    },
  }
}

type ConfirmationOptions = {
  title: string
  desc?: string
  confirm_button: Pick<QuestionButton, 'text' | 'style'>
  decline_button: Pick<QuestionButton, 'text' | 'style'>
  order?: ('confirm_button' | 'decline_button')[]
}

/** A yes-or-no question that only its buttons answer. */
export async function confirmationModal({ title, desc, confirm_button, decline_button, order }: ConfirmationOptions) {
  const buttons = [
    { ...confirm_button, value: 'confirm' },
    { ...decline_button, value: 'decline' },
  ]
  if (order && order[0] !== 'confirm_button') buttons.reverse()
  return (await ask({ title, message: desc, buttons })) === 'confirm'
}
