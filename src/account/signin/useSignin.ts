/*
 * Holds the two fields of the sign-in form, checks them against `auth.signin` and submits them
 * together with the device's id. Each setter is wrapped with the name of its field, which ties
 * typing to that field's error.
 */
import { useState } from 'react'
import { submit } from '@/api/helpers/response'
import { useSigninReq } from '@/api/session'
import { auth } from '@/api/validators'
import { getDeviceId } from '@/platform/device'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui/hooks/useValidate'

export function useSignin() {
  const [email, setEmail] = useState('')
  const [password, setPassword] = useState('')
  const { errors, setErrors, correcting, validateSubmit } = useValidate(auth.signin)
  const signin = useSigninReq()

  async function onSignin() {
    // The keyboard's key calls this as well as the button, so a call during a pending request ends
    // here.
    if (signin.isPending) return
    // Keyboards that complete an address leave a blank behind it.
    const values = { email: email.trim(), password, device_name: await getDeviceId() }
    // The same object is checked and sent, so the rules see the trimmed address. The password goes
    // out as typed, blanks included.
    return validateSubmit(values, () => submit(signin, values))
  }

  return {
    state: { email, password, isLoading: signin.isPending, errors },
    setters: { setEmail: correcting(setEmail, 'email'), setPassword: correcting(setPassword, 'password'), setErrors },
    eventHandlers: {
      onSignin,
      onPressSignup: () => navigate('Signup'),
      onPressForgotPassword: () => navigate('ForgotPassword'),
    },
  }
}
