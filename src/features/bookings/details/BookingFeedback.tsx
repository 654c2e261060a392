import { useT } from '@/i18n'
import { globalStyles, Rating, Text } from '@/ui'

/** Feedback isn't shown yet: the stars are empty, and a line says so. */
export function BookingFeedback() {
  const t = useT()
  return (
    <>
      <Rating readonly imageSize={35} style={[globalStyles.alignSelfStart, globalStyles.marginTop8]} />
      <Text size="size6" color="default" text={t('brv_label_dummy_feedback_msg')} style={globalStyles.marginTop8} />
    </>
  )
}
