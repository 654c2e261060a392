import { useState } from 'react'
import { mutations, validators } from '@/api'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'
import { showFailure } from '../showFailure'

export function useRequestResetPassword() {
  const [email, setEmail] = useState('')
  const { errors, setErrors, validateSubmit } = useValidate(validators.password.forgot)
  const { mutate, isPending } = mutations.password.useResetPasswordReq()

  function onSuccess() {
    showToast({
      type: 'success',
      text1: t('Request Successful!'),
      text2: t('Please check your email for reset password.'),
    })
    navigate('Signin')
  }

  function onRequestPassword() {
    if (isPending) return
    const address = { email: email.trim() }
    validateSubmit(address, () => mutate(address, { onSuccess, onError: showFailure }))
  }

  return {
    state: { email, isLoading: isPending, errors },
    setters: { setEmail, setErrors },
    eventHandlers: { onRequestPassword },
  }
}
