/*
 * Draws the top row of a booking: an avatar, a title and, in status mode, a badge. One flag
 * switches picture, title and badge together, so a talent's picture never stands beside the
 * customer's wording. A missing booking is allowed and leaves the parts empty.
 */
import { View, type TextStyle } from 'react-native'
import { useLanguage, useT } from '@/i18n'
import { Avatar, globalStyles, StatusBadge, Text } from '@/ui'
import { TITLE } from '../looks'
import { firstAssignment, type GivenBooking } from '../rules'

type BookingHeaderProps = {
  booking: GivenBooking
  /** Talent, service and status; otherwise who needs the service. */
  showStatusHeader?: boolean
}

export function BookingHeader({ booking, showStatusHeader = false }: BookingHeaderProps) {
  const t = useT()
  // Only English titles are capitalised word by word; other languages keep the case of their
  // texts.
  const hasCapitals = useLanguage() === 'en'
  const service = booking?.service ? t(booking.service.name) : ''
  const person = showStatusHeader ? firstAssignment(booking)?.talent : booking?.customer
  // With department "Ward", service "Cleaning" and a label reading "needs", this gives "Ward needs
  // Cleaning". Without a department the leading space is trimmed away, and without a service the
  // trailing one.
  const title = showStatusHeader
    ? service
    : `${booking?.department?.name ?? ''} ${t('brv_label_needs')} ${service}`.trim()
  return (
    <View style={styles.row}>
      <Avatar avatarUrl={person?.avatar_url} shape="square" size={32} />
      <Text accessibilityRole="header" {...TITLE} style={[styles.title, hasCapitals && styles.capitals]}>
        {title}
      </Text>
      {showStatusHeader ? <StatusBadge status={booking?.status_id} /> : null}
    </View>
  )
}

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.bgWhite, padding: 16, gap: 8 },
  // In the browser a long word would push the status out.
  title: { flex: 1, minWidth: 0 },
  capitals: { textTransform: 'capitalize' },
} satisfies Record<string, TextStyle>
