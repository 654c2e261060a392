/*
 * Draws the form that ends a password reset: the new password, its repetition and a way back to
 * sign-in. The hook validates and sends, and the fields and the button both submit through it.
 */
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { Button } from '@/ui'
import { EntryScreen } from '../EntryScreen'
import { NewPasswordInputs } from '../NewPasswordInputs'
import { OtherWay } from '../OtherWay'
import { useChangePassword } from './useChangePassword'

/** Sets the new password. */
export function Reset({ route }: ScreenProps<'ResetPassword'>) {
  const t = useT()
  // The route's parameters are what the reset link brought. The hook sends them along with the new
  // password, so they have to arrive here unchanged.
  const { state, setters, eventHandlers } = useChangePassword(route.params)
  return (
    <EntryScreen
      title={t('brv_label_set_new_password')}
      subtitle={t('brv_label_set_your_strong_password_per_your_choice')}
    >
      <NewPasswordInputs state={state} setters={setters} onSubmit={eventHandlers.onChangePassword} />
      <Button title={t('brv_label_submit')} loading={state.isLoading} onPress={eventHandlers.onChangePassword} />
      <OtherWay
        question={t('brv_label_remember_password_questionmark')}
        answer={t('brv_label_back_to_login')}
        onPress={eventHandlers.onBackToLogin}
      />
    </EntryScreen>
  )
}
