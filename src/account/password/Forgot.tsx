/*
 * Draws the page for a forgotten password: one email field and a button. The hook owns the
 * address, its error and the request, and sends the user on to sign-in afterwards.
 */
import { useT } from '@/i18n'
import { Button } from '@/ui'
import { EmailInput } from '../EmailInput'
import { EntryScreen } from '../EntryScreen'
import { useRequestResetPassword } from './useRequestResetPassword'

/** Asks for a mail with a link that resets the password. */
export function Forgot() {
  const t = useT()
  // The keyboard's send key and the button share one handler. It ignores calls while a request is
  // pending, which matters for the key, as that has no loading state of its own.
  const { state, setters, eventHandlers } = useRequestResetPassword()
  return (
    <EntryScreen
      title={`${t('brv_label_forgot_password')}?`}
      subtitle={t('brv_label_provide_registered_email_for_reset_dialog')}
    >
      <EmailInput
        value={state.email}
        onChangeText={setters.setEmail}
        error={state.errors.email}
        returnKeyType="send"
        onSubmitEditing={eventHandlers.onRequestPassword}
      />
      <Button
        title={t('brv_label_send_instructions')}
        loading={state.isLoading}
        onPress={eventHandlers.onRequestPassword}
      />
    </EntryScreen>
  )
}
