/*
 * Holds the email address for a password reset, validates it and sends the request. Once that has
 * succeeded, the user goes to sign-in.
 */
import { useState } from 'react'
import { helpers, mutations, validators } from '@/api'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'

export function useRequestResetPassword() {
  const [email, setEmail] = useState('')
  const { errors, setErrors, correcting, validateSubmit } = useValidate(validators.password.forgot)
  const request = mutations.auth.useResetPasswordReq()

  function onRequestPassword() {
    // Pressing send on the keyboard again would otherwise start a second request.
    if (request.isPending) return
    // The trimmed address is both validated and sent, so a blank after it does no harm. The field
    // keeps what was typed.
    const address = { email: email.trim() }
    return validateSubmit(address, () =>
      helpers.submit(request, address, {
        successTitle: 'Request Successful!',
        successMsg: 'Please check your email for reset password.',
        goOn: () => navigate('Signin'),
      }),
    )
  }

  return {
    state: { email, isLoading: request.isPending, errors },
    setters: { setEmail: correcting(setEmail, 'email'), setErrors },
    eventHandlers: { onRequestPassword },
  }
}
