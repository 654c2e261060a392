/*
 * Renders a password field and its confirmation as controlled inputs. The values, setters and
 * errors all come from the caller, and nothing here compares the two entries.
 */
import { useT } from '@/i18n'
import type { FieldMessages } from '@/ui/inputs/FieldError'
import { FloatingTextInput } from '@/ui/inputs/FloatingTextInput'

type NewPasswordInputsProps = {
  /**
   * The confirmation's error sits under password_confirmation though its value is called
   * confirmPassword; an error filed under another key would not be shown.
   */
  state: {
    password: string
    confirmPassword: string
    errors: { password?: FieldMessages; password_confirmation?: FieldMessages }
  }
  setters: { setPassword: (text: string) => void; setConfirmPassword: (text: string) => void }
  /**
   * Runs from the keyboard's submit key on the second field only; the first field has no submit
   * handler.
   */
  onSubmit: () => void
}

/** A new password, typed twice. */
export function NewPasswordInputs({ state, setters, onSubmit }: NewPasswordInputsProps) {
  const t = useT()
  return (
    <>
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
        returnKeyType="go"
        onSubmitEditing={onSubmit}
      />
    </>
  )
}
