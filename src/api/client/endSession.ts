import { t } from '@/i18n'
import { clearWebViewCookies } from '@/platform/cookies'
import { deleteCopies } from '@/platform/files'
import { log } from '@/platform/log'
import { showToast, withdrawQuestions } from '@/platform/messages'
import { reset } from '@/platform/navigation'
import { push } from '@/platform/push'
import { AsyncStorage, stored } from '@/platform/storage'
import { forgetSession } from './currentUser'
import { abortSession } from './sessionSignal'
import { forgetSent } from './sent'

const SESSION_KEYS = [
  'user',
  'user_type',
  'department_id',
  'accessToken',
  'activeAppMode',
  'user_roles',
  'role_departments',
  'token',
  'activeRole',
  'rocket-chat-user-token',
  'checkinArray',
  'checkinArray.sandbox',
]

/** Ends the session on this device; the server is not told. Runs to its end although the asking screen goes away. */
export async function endSession(toSignin: boolean) {
  abortSession()
  for (const key of SESSION_KEYS) await AsyncStorage.remove(key)
  push.unregister()
  withdrawQuestions()
  deleteCopies()
  await clearWebViewCookies().catch((error) => log.warn('Cookies of the web view stay', error))
  if (toSignin) reset({ index: 0, routes: [{ name: 'Signin' }] })
  forgetSession()
  forgetSent()
}

let expired = ''

/** The server knows the session no longer: the user is told, and signs in anew. */
export async function endExpiredSession(token: string) {
  const isCurrent = (await stored<string>('accessToken')) === token
  // Requests that were under way together are refused together.
  if (!isCurrent || expired === token) return
  expired = token
  await endSession(true)
  showToast({ type: 'error', text1: t('Your session has ended. Please sign in again.') })
}
