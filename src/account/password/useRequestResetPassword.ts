import { useState } from 'react'
import { mutations, validators } from '@/api'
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
      text1: 'Request Successful!',
      text2: 'Please check your email for reset password.',
    })
    navigate('Signin')
  }

  return {
    state: { email, isLoading: isPending, errors },
    setters: { setEmail, setErrors },
    eventHandlers: {
      onRequestPassword: () => validateSubmit({ email }, () => mutate({ email }, { onSuccess, onError: showFailure })),
    },
  }
}
