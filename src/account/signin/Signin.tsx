/*
 * Draws the sign-in page and leaves its state and requests to `useSignin`. Values and errors come
 * down from that hook, and typing goes back through its setters. The keyboard's key leads from the
 * e-mail to the password and from there to `onSignin`, the same handler that the button calls.
 */
import { useRef } from 'react'
import { View, type TextInput } from 'react-native'
import { useT } from '@/i18n'
import { Button } from '@/ui/controls/Button'
import { Link } from '@/ui/controls/Link'
import { FloatingTextInput } from '@/ui/inputs/FloatingTextInput'
import { EmailInput } from '../EmailInput'
import { EntryScreen } from '../EntryScreen'
import { OtherWay } from '../OtherWay'
import { useSignin } from './useSignin'

export function Signin() {
  const t = useT()
  // Submitting the e-mail field moves the focus here by hand. The ref is null until the password
  // field is mounted, and the optional call then does nothing.
  const password = useRef<TextInput>(null)
  const { state, setters, eventHandlers } = useSignin()
  return (
    <EntryScreen title={t('brv_label_welcome_back')} subtitle={t('brv_label_login_info')}>
      <EmailInput
        value={state.email}
        onChangeText={setters.setEmail}
        error={state.errors?.email}
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => password.current?.focus()}
      />
      <FloatingTextInput
        ref={password}
        label={t('brv_label_password')}
        value={state.password}
        onChangeText={setters.setPassword}
        error={state.errors?.password}
        secureTextEntry
        autoComplete="current-password"
        returnKeyType="go"
        onSubmitEditing={eventHandlers.onSignin}
      />
      <View style={{ alignItems: 'flex-end', marginTop: 8 }}>
        <Link text={`${t('brv_label_forgot_password')}?`} onPress={eventHandlers.onPressForgotPassword} />
      </View>
      <Button title={t('brv_label_login')} loading={state.isLoading} onPress={eventHandlers.onSignin} />
      <OtherWay
        question={t('brv_label_not_have_account')}
        answer={t('brv_label_create_new_account')}
        onPress={eventHandlers.onPressSignup}
      />
    </EntryScreen>
  )
}
