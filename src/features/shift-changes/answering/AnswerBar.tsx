import { useT } from '@/i18n'
import { BottomButtons } from '@/ui'

type AnswerBarProps = { onAccept: () => unknown; onReject: () => unknown }

/** Yes or no of a colleague who was asked. */
export function AnswerBar({ onAccept, onReject }: AnswerBarProps) {
  const t = useT()
  return (
    <BottomButtons
      secondaryButtonProps={{ display: true, title: t('brv_label_reject'), onPress: onReject }}
      primaryButtonProps={{ display: true, title: t('brv_label_accept'), onPress: onAccept }}
      infoText={t('brv_label_your_request_will_accept_after_your_manager_approval')}
    />
  )
}
