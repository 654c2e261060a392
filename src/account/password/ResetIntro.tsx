/*
 * Explains the reset in a letter-like page before the form opens. Its button hands the link's
 * parameters on to that form, which sends them with the new password.
 */
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Button } from '@/ui'
import { LetterScreen } from '../LetterScreen'

/**
 * Translation keys, turned into text at each render.
 */
const PARAGRAPHS = [
  'brv_label_we_are_sending_reset_password_request',
  'brv_label_did_not_make_reset_password_request_link',
]

/** Where the reset link lands. */
export function ResetIntro({ route }: ScreenProps<'ResetPasswordIntro'>) {
  const t = useT()
  return (
    <LetterScreen title={t('brv_label_reset_password')} paragraphs={PARAGRAPHS.map((key) => t(key))}>
      <Button title={t('brv_label_reset_password')} onPress={() => navigate('ResetPassword', { ...route.params })} />
    </LetterScreen>
  )
}
