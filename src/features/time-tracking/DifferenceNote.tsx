import { useT } from '@/i18n'
import { Text } from '@/ui'

/** Asks why a shift was longer or shorter than booked. */
export function DifferenceNote() {
  const t = useT()
  return (
    <Text size="size6" weight="semibold" color="red3" text={t('brv_timesheet_and_booking_duration_difference_note')} />
  )
}
