/*
 * Presets FloatingTextInput for typing an email address. The caller's props are spread last, so a
 * label or autoComplete passed in replaces the preset.
 */
import { useT } from '@/i18n'
import { FloatingTextInput, type FloatingTextInputProps } from '@/ui/inputs/FloatingTextInput'

/** The address that names an account. */
export function EmailInput(props: FloatingTextInputProps) {
  const t = useT()
  return (
    <FloatingTextInput
      label={t('brv_label_email_address')}
      inputMode="email"
      autoCapitalize="none"
      autoComplete="email"
      {...props}
    />
  )
}
