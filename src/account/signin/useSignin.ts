import { useState } from 'react'
import { mutations, validators } from '@/api'
import { getDeviceId } from '@/platform/device'
import { navigate } from '@/platform/navigation'
import { settings } from '@/platform/settings'
import { useValidate } from '@/ui'
import { showFailure } from '../showFailure'

export function useSignin() {
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const { errors, setErrors, validateSubmit } = useValidate(validators.auth.signin)
  const { mutate, isPending } = mutations.auth.useSigninReq()

  async function onSignin() {
    const values = { email, password, device_name: await getDeviceId() }
    // The call itself moves on to the native client; with the hosted application on, the splash screen leads there.
    const onSuccess = () => settings.WEB_APP_BASE && navigate('Splash')
    validateSubmit(values, () => mutate(values, { onSuccess, onError: showFailure }))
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
