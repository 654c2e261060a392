/*
 * Drives the form behind a reset link: it holds the two entries, validates them and sends them
 * with the link's parameters. After success, and from the link back to sign-in, the same function
 * picks the next page by whether somebody is signed in.
 */
import { useState } from 'react'
import { helpers, mutations, validators } from '@/api'
import { isSomebodySignedIn } from '@/api/client/currentUser'
import type { RouteParams } from '@/app/routes'
import { navigate, reset } from '@/platform/navigation'
import { useValidate } from '@/ui'

/** The sign-in page never stands before an open account: whoever has one, here or in the hosted application, goes there. */
async function onBackToLogin() {
  // The reset replaces the whole stack, so going back can't return to the used form.
  if (await isSomebodySignedIn()) reset({ index: 0, routes: [{ name: 'Splash' }] })
  else navigate('Signin')
}

/** Sets a new password with what the reset link brought. */
export function useChangePassword(link: RouteParams['ResetPassword']) {
  const [password, setPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const { errors, setErrors, correcting, validateSubmit } = useValidate(validators.password.reset)
  const change = mutations.auth.useChangePasswordReq()

  function onChangePassword() {
    // A field can submit as well as the button, so a second call is stopped here.
    if (change.isPending) return
    // Named as the request names them. They are spread after the link's parameters, so what was
    // typed wins over a parameter of the same name.
    const passwords = { password, password_confirmation: confirmPassword }
    return validateSubmit(passwords, () =>
      helpers.submit(
        change,
        { ...link, ...passwords },
        { successTitle: 'Reset Password Successful!', successMsg: 'Please login again.', goOn: onBackToLogin },
      ),
    )
  }

  // A new password also changes whether the repetition matches, so its setter names both fields,
  // while that of the repetition names only its own.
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
