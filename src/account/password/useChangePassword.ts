import { useState } from 'react'
import { helpers, mutations, validators } from '@/api'
import type { RouteParams } from '@/app/routes'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'

/** Sets a new password with what the reset link brought. */
export function useChangePassword(link: RouteParams['ResetPassword']) {
  const [password, setPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const { errors, setErrors, correcting, validateSubmit } = useValidate(validators.password.reset)
  const change = mutations.auth.useChangePasswordReq()
  const onBackToLogin = () => navigate('Signin')

  function onChangePassword() {
    if (change.isPending) return
    const passwords = { password, password_confirmation: confirmPassword }
    return validateSubmit(passwords, () =>
      helpers.submit(
        change,
        { ...link, ...passwords },
        { successTitle: 'Reset Password Successful!', successMsg: 'Please login again.', goOn: onBackToLogin },
      ),
    )
  }

  return {
    state: { password, confirmPassword, isLoading: change.isPending, errors },
    setters: {
      setPassword: correcting(setPassword, 'password', 'password_confirmation'),
      setConfirmPassword: correcting(setConfirmPassword, 'password_confirmation'),
      setErrors,
    },
    eventHandlers: { onBackToLogin, onChangePassword },
  }
}
