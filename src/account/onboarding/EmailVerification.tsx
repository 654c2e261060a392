import { View } from 'react-native'
import { helpers, mutations } from '@/api'
import { t as translate, useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { Button, Link } from '@/ui'
import { LetterScreen } from '../LetterScreen'

const sayItIsSent = () =>
  showToast({
    type: 'tomatoToast',
    position: 'bottom',
    text1: translate('brv_label_successfully_sent_verification_link'),
  })

/** Tells that a verification link was mailed, and mails it again. */
export function EmailVerification() {
  const t = useT()
  const { mutate, isPending } = mutations.auth.useSendVerificationEmail()
  const resend = () => mutate(undefined, helpers.handleResponse({ onSuccess: sayItIsSent }))
  return (
    <LetterScreen
      title={t('brv_label_verify_your_account')}
      paragraphs={[
        t('brv_label_email_verification_dialog'),
        t('brv_label_not_received_verificatioon_link_resend_dialog'),
      ]}
    >
      <Button title={t('brv_label_resend')} loading={isPending} onPress={resend} />
      <View style={{ alignItems: 'center' }}>
        <Link underline text={t('brv_label_already_verified_email')} onPress={() => navigate('Home')} />
      </View>
    </LetterScreen>
  )
}
