/*
 * Shows the letter about the verification mail with a button that sends it again and a link to
 * Home. Each press submits the same mutation, whose pending state puts the button into loading.
 * The link only navigates; it doesn't check whether the address has been verified.
 */
import { View } from 'react-native'
import { helpers, mutations } from '@/api'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Button, globalStyles, Link } from '@/ui'
import { LetterScreen } from '../LetterScreen'

/** Tells that a verification link was mailed, and mails it again. */
export function EmailVerification() {
  const t = useT()
  const mail = mutations.auth.useSendVerificationEmail()
  // The mutation takes no input, hence undefined in the second place, which keeps the options
  // third.
  const resend = () =>
    helpers.submit(mail, undefined, {
      successMsg: 'brv_label_successfully_sent_verification_link',
      toastProps: { type: 'tomatoToast', position: 'bottom' },
    })
  return (
    <LetterScreen
      title={t('brv_label_verify_your_account')}
      paragraphs={[
        t('brv_label_email_verification_dialog'),
        t('brv_label_not_received_verificatioon_link_resend_dialog'),
      ]}
    >
      <Button title={t('brv_label_resend')} loading={mail.isPending} onPress={resend} />
      <View style={globalStyles.alignCenter}>
        <Link underline text={t('brv_label_already_verified_email')} onPress={() => navigate('Home')} />
      </View>
    </LetterScreen>
  )
}
