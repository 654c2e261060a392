// Turns the outcome of something that the user asked for into what the user sees.
import type { UseMutationResult } from '@tanstack/react-query'
import { t, type Values } from '@/i18n'
import { ask, showToast, type Question, type QuestionButton, type Toast } from '@/platform/messages'
import { rememberPage } from '@/platform/navigation'
import { needed } from '../client/answers'
import { claim, hasFailed, isClaimed, messageOf, nameOf, tellFailure } from '../client/failures'
import { rememberSender } from '../client/sessionSignal'
import type { useChange } from '../client/useChange'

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

/** What follows when something that was asked for has an answer. Screens use it through `submit`. */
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
      claim(error)
      options.onError?.(error)
      if (errorTitle && hasFailed(error)) say('error', t(errorTitle, options.errorTitleParams), failureText(error))
      else if (errorTitle || errorMsg || options.showApiError || !options.onError) say('error', failureText(error))
    },
  }
}

type Sending<Answer, Failure> = ResponseOptions<Answer, Failure> & {
  /** Leads on from the page, unless the user has left it meanwhile. */
  goOn?: () => void
}

type Change<Answer, Failure, Payload> = Pick<UseMutationResult<Answer, Failure, Payload>, 'mutateAsync'> &
  Partial<Pick<ReturnType<typeof useChange<Answer, Failure, Payload>>, 'mutationKey' | 'once' | 'isWatched'>>

/**
 * Sends what the user asked for: `onPress={() => submit(save, form, { successMsg: '..', goOn: goBack })}`. A control
 * whose handler answers the promise takes no second press until it is settled. A failure is told with the server's
 * words, unless `onError` shows it on a screen that is still in sight. Answers whether it worked.
 *
 * What is on its way already, from a page that was left, isn't sent again: whoever sent it tells what comes of it, and
 * here the answer is false.
 */
export async function submit<Answer, Failure, Payload>(
  change: Change<Answer, Failure, Payload>,
  payload: Payload,
  options?: Sending<Answer, Failure>,
) {
  const sending = () => send(change, payload, options)
  return change.once ? change.once(payload, sending) : sending()
}

async function send<Answer, Failure, Payload>(
  change: Change<Answer, Failure, Payload>,
  payload: Payload,
  { goOn, onError, ...rest }: Sending<Answer, Failure> = {},
) {
  const options = { ...rest, toastProps: { about: nameOf(change), ...rest.toastProps } }
  const isStillInFront = rememberPage()
  const { mayHear } = rememberSender()
  let isWatched = false
  let answer: Answer
  try {
    // The library calls handlers of this kind only while the component that asked is there, and has sent nothing since.
    answer = await change.mutateAsync(payload, { onError: () => void (isWatched = true) })
  } catch (error) {
    if (isClaimed(error)) return false
    const failure = error as Failure
    if (onError && (change.isWatched?.() ?? isWatched)) handleResponse({ ...options, onError }).onError(failure)
    else if (options.errorTitle || options.errorMsg) handleResponse(options).onError(failure)
    return false
  }
  // Its sender may have signed out while the lists were read.
  if (!mayHear()) return false
  // It worked: an error thrown from here on is none of the server's, and no reason to send again.
  handleResponse(options).onSuccess(answer)
  if (isStillInFront()) goOn?.()
  return true
}

/**
 * What a record says now: who saves the whole of it, though others change it too, lays their own changes over that. When
 * it can't be read the user is told why, and there is nothing to save. Nor is there once the session is over.
 */
export async function readAgain<Data>({ readAnew }: { readAnew: () => Promise<Data | null | undefined> }) {
  const { mayGoOn } = rememberSender()
  try {
    const latest = needed(await readAnew())
    return mayGoOn() ? latest : null
  } catch (error) {
    if (mayGoOn()) tellFailure(error)
    return null
  }
}

type ConfirmationOptions = Pick<Question, 'title' | 'about' | 'more'> & {
  desc?: string
  confirm_button: Pick<QuestionButton, 'text' | 'style'>
  decline_button: Pick<QuestionButton, 'text' | 'style'>
  order?: ('confirm_button' | 'decline_button')[]
}

/** A yes-or-no question that only its buttons answer. */
export async function confirmationModal(options: ConfirmationOptions) {
  const { desc, confirm_button, decline_button, order, ...question } = options
  const buttons = [
    { ...confirm_button, value: 'confirm' },
    { ...decline_button, value: 'decline' },
  ]
  if (order && order[0] !== 'confirm_button') buttons.reverse()
  return (await ask({ ...question, message: desc, buttons })) === 'confirm'
}

/** What is deleted is gone. */
export const confirmDeletion = (about: string | undefined) =>
  confirmationModal({
    title: t('brv_label_delete_item'),
    about,
    desc: t('brv_alert_delete_item_dialog'),
    confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
    decline_button: { text: t('brv_label_no'), style: 'cancel' },
    order: ['decline_button', 'confirm_button'],
  })
