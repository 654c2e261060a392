import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { FloatingChoices } from '@/ui'

/** The ways to book, in the order of the tabs of the booking form. */
const KINDS = ['brv_label_normal_booking', 'brv_label_marketplace_booking']

export function NewBookingButtons() {
  const t = useT()
  const choices = KINDS.map((kind, activeBookingTab) => ({
    title: t(kind),
    onPress: () => navigate('BookingsForm', { activeBookingTab }),
  }))
  return <FloatingChoices choices={choices} />
}
