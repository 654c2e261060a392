/*
 * Lists the recipients of a booking's notifications on a card, one line each with an icon by type,
 * or a single text when the list is empty.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { NotificationType } from '@/api/bookings'
import { useT } from '@/i18n'
import { DetailCard, DetailValue, globalStyles, theme } from '@/ui'

/**
 * Partial, so a type without an entry reads as undefined and its line shows the recipient without
 * an icon.
 */
const ICONS: Partial<Record<string, ComponentProps<typeof Ionicons>['name']>> = {
  sms: 'call-outline',
  email: 'mail-outline',
}

/** Under which numbers and addresses the customer hears of the booking. */
export function ContactDetails({ contacts = [] }: { contacts?: readonly NotificationType[] }) {
  // Type and recipient together form the key, so one recipient may appear under two types, but
  // each pair should occur once.
  const t = useT()
  return (
    <DetailCard heading={t('brv_label_contact_details')}>
      {contacts.map(({ type, recipient }) => (
        <View key={`${type} ${recipient}`} style={styles.contact}>
          {ICONS[type] ? <Ionicons name={ICONS[type]} size={16} color={theme.colors.palettes.gray4} /> : null}
          <DetailValue text={recipient} />
        </View>
      ))}
      {contacts.length ? null : <DetailValue text={t('brv_label_no_contacts')} />}
    </DetailCard>
  )
}

const styles = {
  contact: { ...globalStyles.rowAlignCenter, gap: 8, marginTop: 8 },
} satisfies Record<string, ViewStyle>
