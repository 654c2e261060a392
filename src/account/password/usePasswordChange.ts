/*
 * Runs the password form of a signed-in user. A press on save checks the local rules first; the
 * first broken one marks its field and shows a toast, and nothing is sent. Otherwise the request
 * goes out, and a refusal marks the field that the server names. After success the page stays for
 * a moment and then goes back.
 */
import { useEffect, useState } from 'react'
import { helpers, mutations } from '@/api'
import type { ApiResponse } from '@/api/client/gateway'
import { useFilledIn } from '@/api/helpers/filledIn'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { goBack } from '@/platform/navigation'
import { firstBroken, type Broken, type PasswordField } from './rules'

const NOTHING = { password: '', newPassword: '', confirmPassword: '' }
/**
 * Long enough in view for the tick on the save button, in milliseconds.
 */
const SHOWN_MS = 1000

/** By the names under which they are sent. */
const FIELDS = {
  password: 'password',
  new_password: 'newPassword',
  new_password_confirmation: 'confirmPassword',
} as const

/** The form in which a signed-in user replaces the password. */
export function usePasswordChange() {
  const [passwords, setPasswords] = useState(NOTHING)
  // Only the field is kept, because a refusal by the server has no message key to go with it.
  const [broken, setBroken] = useState<Pick<Broken, 'field'> | null>(null)
  const change = mutations.auth.useChangePassword()
  const { isPending, isSuccess: isDone } = change
  useFilledIn(isDone ? NOTHING : passwords)

  function onChangeField(field: PasswordField, text: string) {
    setPasswords((current) => ({ ...current, [field]: text }))
    // Typing in another field leaves the mark where it is.
    if (field === broken?.field) setBroken(null)
  }

  /** The server's words lie over the first field, and go: what they are about stays marked. */
  function markRefused(errors: ApiResponse['errors']) {
    // Follows the order of FIELDS, not of the answer: if both new_password and
    // new_password_confirmation are refused, newPassword is marked. Without errors, or with
    // unknown names only, field is undefined and nothing is marked.
    const [, field] = Object.entries(FIELDS).find(([name]) => errors && name in errors) ?? []
    if (field) setBroken({ field })
  }

  useEffect(() => {
    if (!isDone) return
    // Whoever leaves by themselves isn't taken back twice.
    const timer = setTimeout(goBack, SHOWN_MS)
    return () => clearTimeout(timer)
  }, [isDone])

  function onSaveChangesBtnPress() {
    // Stops a second request during the moment before the page goes back.
    if (isDone) return
    const fault = firstBroken(passwords)
    // Set before the check, so that null clears an old mark when the passwords pass.
    setBroken(fault)
    if (fault) return showToast({ type: 'error', text1: t(fault.message) })
    const { password, newPassword, confirmPassword } = passwords
    return helpers.submit(
      change,
      { password, new_password: newPassword, new_password_confirmation: confirmPassword },
      {
        successMsg: 'brv_label_password_changed_successfully',
        showApiError: true,
        // The failure may carry no errors at all, hence the Partial.
        onError: (failure) => markRefused((failure as Partial<ApiResponse>).errors),
      },
    )
  }

  return {
    states: { passwords, broken, isDone, loading: isPending },
    eventHandlers: { onChangeField, onSaveChangesBtnPress },
  }
}
