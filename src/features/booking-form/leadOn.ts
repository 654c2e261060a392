import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { rememberSteps } from '@/platform/navigation'

/** For `submit`: leads on from whichever step of the form the user is on by then. Who has left the form reads a text. */
export function leadOn(goOn: () => void, text: string) {
  const isStillHere = rememberSteps()
  return { onSuccess: () => (isStillHere() ? goOn() : showToast({ type: 'success', text1: t(text) })) }
}
