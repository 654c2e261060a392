import { useState } from 'react'
import { mutations, validators } from '@/api'
import type { RouteParams } from '@/app/routes'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'
import { showFailure } from '../showFailure'

/** Sets a new password with what the reset link brought. */
export function useChangePassword(link: RouteParams['ResetPassword']) {
  const [password, setPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const { errors, setErrors, validateSubmit } = useValidate(validators.password.reset)
  const { mutate, isPending } = mutations.password.useChangePasswordReq()
  const onBackToLogin = () => navigate('Signin')

  function onSuccess() {
    showToast({ type: 'success', text1: t('Reset Password Successful!'), text2: t('Please login again.') })
    onBackToLogin()
  }

  function onChangePassword() {
    if (isPending) return
    const passwords = { password, password_confirmation: confirmPassword }
    validateSubmit(passwords, () => mutate({ ...link, ...passwords }, { onSuccess, onError: showFailure }))
  }

  return {
    state: { password, confirmPassword, isLoading: isPending, errors },
    setters: { setPassword, setConfirmPassword, setErrors },
    eventHandlers: { onBackToLogin, onChangePassword },
  }
}
