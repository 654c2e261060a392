import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { View, type TextStyle } from 'react-native'
import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { byStart } from '@/api/helpers/time'
import { FACT, TITLE } from '@/features/bookings'
import { useT } from '@/i18n'
import { Avatar, Chevron, globalStyles, LineIcon, NotLoaded, SmallSpinner, Text, theme, Touchable } from '@/ui'
import { RequestButtons, type RequestButtonsProps } from './RequestButtons'
import { getBudget, getNumber, getPeriod, kindKey } from './rules'

type RequestsItemProps = RequestButtonsProps & {
  /** Shows the single bookings of a group. */
  isOpen: boolean
  onToggle: (id: number) => void
}

/** A request for a booking, or for a group of them, with the ways to answer it. */
export function RequestsItem({ isOpen, onToggle, ...buttons }: RequestsItemProps) {
  const t = useT()
  const { booking, progress } = buttons
  const { id, booking_group_id } = booking
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.dot} />
        <Facts
          booking={booking}
          isGroup={Boolean(booking_group_id)}
          control={
            booking_group_id ? (
              <Touchable
                accessibilityLabel={t('brv_label_view_bookings')}
                aria-expanded={isOpen}
                onPress={() => onToggle(id)}
              >
                <Chevron isUp={isOpen} />
              </Touchable>
            ) : null
          }
        >
          {progress === 'accepted' ? (
            <View role="img" aria-label={t('brv_label_accepted')} style={styles.accepted}>
              <LineIcon name="check" size={20} color={theme.colors.palettes.white} />
            </View>
          ) : (
            <RequestButtons {...buttons} />
          )}
        </Facts>
      </View>
      {isOpen && booking_group_id ? <GroupBookings groupId={booking_group_id} /> : null}
    </View>
  )
}

type FactsProps = {
  booking: Booking
  isGroup?: boolean
  /** Stands behind the title. */
  control?: ReactNode
  children?: ReactNode
}

function Facts({ booking, isGroup = false, control, children }: FactsProps) {
  const t = useT()
  const { customer, department, service } = booking
  const { start, end } = getPeriod(booking, isGroup)
  const budget = getBudget(booking)
  return (
    <>
      <Avatar avatarUrl={customer?.avatar_url} shape="square" size={32} />
      <View style={styles.facts}>
        <View style={styles.head}>
          <Text
            {...TITLE}
            text={`${department?.name ?? ''} ${t('brv_label_needs')} ${t(service?.name ?? '')}`}
            style={styles.title}
          />
          {control}
        </View>
        <View style={styles.period}>
          <Ionicons name="calendar-outline" size={16} color={theme.colors.palettes.gray4} aria-hidden />
          <Text {...FACT} text={`${start}\n${end}`} />
        </View>
        <Text {...FACT} text={getNumber(booking, isGroup, t)} />
        {budget ? <Text {...FACT} text={`${t('brv_label_budget')}: ${budget}`} /> : null}
        <Text {...FACT} text={t(kindKey(booking))} />
        {children}
      </View>
    </>
  )
}

function GroupBookings({ groupId }: { groupId: number }) {
  const group = queries.bookings.useFetchPotentialGroupBookingsList(
    { filters: { booking_group_id: groupId }, queryParams: { showAll: true, sortBy: 'id' } },
    READ_OFTEN,
  )
  if (!group.data) {
    return (
      <View style={globalStyles.padding8}>
        {group.isFetching ? <SmallSpinner /> : <NotLoaded error={group.error} onReload={group.refetch} />}
      </View>
    )
  }
  return [...group.data.list].sort(byStart).map((booking) => (
    <View key={booking.id} style={[styles.row, styles.inGroup]}>
      <Facts booking={booking} />
    </View>
  ))
}

const { palettes } = theme.colors

const styles = {
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
  inGroup: { ...globalStyles.bgDark, ...globalStyles.borderTop1, borderColor: palettes.gray2 },
  dot: { position: 'absolute', left: 4, top: 20, width: 8, height: 8, borderRadius: 4, backgroundColor: palettes.red3 },
  facts: { flex: 1, gap: 4 },
  head: { ...globalStyles.rowSpaceBetween, gap: 8 },
  title: { flexShrink: 1, maxWidth: '80%' },
  period: { flexDirection: 'row', gap: 6 },
  accepted: {
    ...globalStyles.center,
    alignSelf: 'flex-start',
    marginTop: 8,
    paddingHorizontal: 16,
    paddingVertical: 6,
    borderRadius: 8,
    backgroundColor: palettes.green3,
  },
} satisfies Record<string, TextStyle>
