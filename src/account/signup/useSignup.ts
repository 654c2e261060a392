/*
 * Holds the registration form, validates it and submits it as a new account. The form's names
 * differ from the request's: `confirmPassword` goes out as `password_confirmation`, and `userType`
 * as `roles`.
 */
import { useState } from 'react'
import { helpers, mutations, validators } from '@/api'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'

export function useSignup() {
  const [userType, setUserType] = useState<number>()
  const [name, setName] = useState('')
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const { errors, setErrors, correcting, validateSubmit } = useValidate(validators.auth.signup)
  const signup = mutations.auth.useSignupReq()

  function onSignup() {
    if (signup.isPending) return
    const account = { name: name.trim(), email: email.trim(), password, password_confirmation: confirmPassword }
    // The role is validated as the field `userType` but sent as a list: 3 would go out as [3].
    // Without a role nothing is submitted, even if validation let it pass.
    return validateSubmit(
      { ...account, userType },
      () => userType && helpers.submit(signup, { ...account, roles: [userType] }),
    )
  }

  // `setPassword` names the confirmation's error as well, since whether the two match depends on
  // both fields.
  return {
    state: { userType, name, email, password, confirmPassword, isLoading: signup.isPending, errors },
    setters: {
      setUserType: correcting(setUserType, 'userType'),
      setName: correcting(setName, 'name'),
      setEmail: correcting(setEmail, 'email'),
      setPassword: correcting(setPassword, 'password', 'password_confirmation'),
      setConfirmPassword: correcting(setConfirmPassword, 'password_confirmation'),
      setErrors,
    },
    eventHandlers: { onSignup, onPressSignin: () => navigate('Signin') },
    memos: { isComplete: Boolean(userType && name && email && password && confirmPassword) },
  }
}
