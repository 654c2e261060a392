import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { Button, FloatingTextInput } from '@/ui'
import { EntryScreen } from '../EntryScreen'
import { OtherWay } from '../OtherWay'
import { useChangePassword } from './useChangePassword'

/** Sets the new password. */
export function Reset({ route }: ScreenProps<'ResetPassword'>) {
  const t = useT()
  const { state, setters, eventHandlers } = useChangePassword(route.params)
  return (
    <EntryScreen
      title={t('brv_label_set_new_password')}
      subtitle={t('brv_label_set_your_strong_password_per_your_choice')}
    >
      <FloatingTextInput
        label={t('brv_label_password')}
        value={state.password}
        onChangeText={setters.setPassword}
        error={state.errors.password}
        secureTextEntry
        autoComplete="new-password"
      />
      <FloatingTextInput
        label={t('brv_label_password_confirm')}
        value={state.confirmPassword}
        onChangeText={setters.setConfirmPassword}
        error={state.errors.password_confirmation}
        secureTextEntry
        autoComplete="new-password"
        onSubmitEditing={eventHandlers.onChangePassword}
      />
      <Button title={t('brv_label_submit')} loading={state.isLoading} onPress={eventHandlers.onChangePassword} />
      <OtherWay
        question={t('brv_label_remember_password_questionmark')}
        answer={t('brv_label_back_to_login')}
        onPress={eventHandlers.onBackToLogin}
      />
    </EntryScreen>
  )
}
