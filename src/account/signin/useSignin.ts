import { useState } from 'react'
import { useSigninReq } from '@/api/session'
import { auth } from '@/api/validators'
import { getDeviceId } from '@/platform/device'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui/hooks/useValidate'
import { showFailure } from '../showFailure'

export function useSignin() {
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const { errors, setErrors, validateSubmit } = useValidate(auth.signin)
  const { mutate, isPending } = useSigninReq()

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
