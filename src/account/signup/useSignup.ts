import { useState } from 'react'
import { mutations, validators } from '@/api'
import type { Registration } from '@/api/session'
import { navigate, reset } from '@/platform/navigation'
import { useValidate } from '@/ui'
import { showFailure } from '../showFailure'

export function useSignup() {
  const [userType, setUserType] = useState<number>()
  const [name, setName] = useState('')
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const [confirmPassword, setConfirmPassword] = useState('')
  const { errors, setErrors, validateSubmit } = useValidate(validators.auth.signup)
  const { mutateAsync, isPending } = mutations.auth.useSignupReq()

  /** Leads on also when the user has left the page meanwhile: they are signed in. */
  async function create(registration: Registration) {
    try {
      await mutateAsync(registration)
      reset({ index: 0, routes: [{ name: 'Home' }] })
    } catch (error) {
      showFailure(error)
    }
  }

  function onSignup() {
    if (isPending) return undefined
    const account = { name, email: email.trim(), password, password_confirmation: confirmPassword }
    return validateSubmit({ ...account, userType }, () => userType && create({ ...account, roles: [userType] }))
  }

  return {
    state: { userType, name, email, password, confirmPassword, isLoading: isPending, errors },
    setters: { setUserType, setName, setEmail, setPassword, setConfirmPassword, setErrors },
    eventHandlers: { onSignup, onPressSignin: () => navigate('Signin') },
    memos: { isComplete: Boolean(userType && name && email && password && confirmPassword) },
  }
}
