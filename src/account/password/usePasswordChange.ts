import { useEffect, useState } from 'react'
import { helpers, mutations } from '@/api'
import { messageOf } from '@/api/client/failures'
import type { ApiResponse } from '@/api/client/gateway'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { goBack } from '@/platform/navigation'
import { firstBroken, type PasswordField } from './rules'

const NOTHING = { password: '', newPassword: '', confirmPassword: '' }
const SHOWN_MS = 1000

/** The server's word on the current password comes first. */
const failureText = (error: Partial<ApiResponse>) => t(error.errors?.password?.[0] ?? messageOf(error))

/** The form in which a signed-in user replaces the password. */
export function usePasswordChange() {
  const [passwords, setPasswords] = useState(NOTHING)
  const [broken, setBroken] = useState<PasswordField | null>(null)
  const [status, setStatus] = useState<'' | 'success'>('')
  const { mutate, isPending } = mutations.password.useChangePassword()

  function onChangeField(field: PasswordField, text: string) {
    setPasswords((current) => ({ ...current, [field]: text }))
    if (field === broken) setBroken(null)
  }

  useEffect(() => {
    if (status !== 'success') return undefined
    // Whoever leaves by themselves isn't taken back twice.
    const timer = setTimeout(goBack, SHOWN_MS)
    return () => clearTimeout(timer)
  }, [status])

  function onSaveChangesBtnPress() {
    if (status === 'success') return
    const fault = firstBroken(passwords)
    setBroken(fault?.field ?? null)
    if (fault) return showToast({ type: 'error', text1: t(fault.message) })
    const { password, newPassword, confirmPassword } = passwords
    mutate(
      { password, new_password: newPassword, new_password_confirmation: confirmPassword },
      helpers.handleResponse({
        successMsg: 'brv_label_password_changed_successfully',
        onSuccess: () => setStatus('success'),
        onError: (error: Partial<ApiResponse>) => showToast({ type: 'error', text1: failureText(error) }),
      }),
    )
  }

  return {
    states: { passwords, broken, status, loading: isPending },
    eventHandlers: { onChangeField, onSaveChangesBtnPress },
  }
}
