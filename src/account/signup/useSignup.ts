import { useState } from 'react'
import { mutations, validators } from '@/api'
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
  const { mutate, isPending } = mutations.auth.useSignupReq()

  function onSignup() {
    const account = { name, email, password, password_confirmation: confirmPassword }
    const onSuccess = () => reset({ index: 0, routes: [{ name: 'Home' }] })
    validateSubmit(
      { ...account, userType },
      () => userType && mutate({ ...account, roles: [userType] }, { onSuccess, onError: showFailure }),
    )
  }

  return {
    state: { userType, name, email, password, confirmPassword, isLoading: isPending, errors },
    setters: { setUserType, setName, setEmail, setPassword, setConfirmPassword, setErrors },
    eventHandlers: { onSignup, onPressSignin: () => navigate('Signin') },
    memos: { isComplete: Boolean(userType && name && email && password && confirmPassword) },
  }
}
