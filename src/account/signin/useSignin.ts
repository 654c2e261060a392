import { useState } from 'react'
import { mutations, validators } from '@/api'
import { getDeviceId } from '@/platform/device'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'
import { showFailure } from '../showFailure'

export function useSignin() {
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const { errors, setErrors, validateSubmit } = useValidate(validators.auth.signin)
  const { mutate, isPending } = mutations.auth.useSigninReq()

  async function onSignin() {
    if (isPending) return
    // Keyboards that complete an address leave a blank behind it.
    const values = { email: email.trim(), password, device_name: await getDeviceId() }
    validateSubmit(values, () => mutate(values, { onError: showFailure }))
  }

  return {
    state: { email, password, isLoading: isPending, errors },
    setters: { setEmail, setPassword, setErrors },
    eventHandlers: {
      onSignin,
      onPressSignup: () => navigate('Signup'),
      onPressForgotPassword: () => navigate('ForgotPassword'),
    },
  }
}
