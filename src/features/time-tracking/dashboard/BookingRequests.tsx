/*
 * Merges two queries into one card, up to three pending requests followed by up to five in
 * progress. Rows from either query are shown as soon as they arrive; loading, failure and
 * emptiness are considered only while there are none. Each row then works out its own end date and
 * status.
 */
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { format } from '@/api/helpers/time'
import { isGroupBooking, withOpenGroup } from '@/features/bookings'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Avatar, BookingStatus, Card, globalStyles, Link, NothingHere, NotLoaded, Text } from '@/ui'

/** The newest requests for bookings. Customers get none. */
export function BookingRequests() {
  const { isCustomer } = useUserSettingsContext()
  const pending = queries.bookings.useFetchBookingRequests({ status: 'pending', limit: 3, isCustomer })
  const inProgress = queries.bookings.useFetchBookingRequests({ status: 'inprogress', limit: 5, isCustomer })
  const lists = [pending, inProgress]
  const bookings = lists.flatMap(({ data }) => data?.list ?? [])
  // A query counts as failed only without data and at rest, so a failed refresh doesn't hide older
  // rows and a retry under way isn't reported as an error.
  const failed = lists.find(({ error, data, isFetching }) => error && !data && !isFetching)

  // The order of these returns matters: rows win over a query that still loads or has failed, and
  // "no requests" is claimed only after both queries have finished without a row or an error to
  // show.
  if (bookings.length) return <Requests bookings={bookings} />
  if (lists.some(({ isLoading }) => isLoading)) return null
  // Reloading repeats both queries, not just the one whose error is shown.
  if (failed)
    return <NotLoaded error={failed.error} onReload={() => Promise.all(lists.map(({ refetch }) => refetch()))} />
  return <NoRequests />
}

function Requests({ bookings }: { bookings: Booking[] }) {
  const t = useT()
  return (
    <Card.CardWrapper>
      <Card.CardHeader style={globalStyles.rowSpaceBetween}>
        <Text accessibilityRole="header" size="size5" weight="bold" color="default" text={t('brv_label_bookings')} />
        <Link
          accessibilityLabel={`${t('brv_label_view_all')}, ${t('brv_label_bookings')}`}
          weight="semibold"
          text={t('brv_label_view_all')}
          onPress={() => navigate('My Bookings')}
        />
      </Card.CardHeader>
      {bookings.map((booking, index) => (
        <Request key={booking.id} booking={booking} isLast={index === bookings.length - 1} />
      ))}
    </Card.CardWrapper>
  )
}

function Request({ booking, isLast }: { booking: Booking; isLast: boolean }) {
  const t = useT()
  const { customer, service, status } = booking
  // A group runs until its last part ends, so its own end_date would be too early for the row.
  // Where no last_end_date is known, the booking's own end is used.
  const end_date = (isGroupBooking(booking) && withOpenGroup(booking).last_end_date) || booking.end_date
  // An end of 2027-03-01 16:00:00 becomes 2027-03-01, the translated word for "at", and 16:00.
  const end = `${format(end_date, 'YYYY-MM-DD')} ${t('brv_label_at')} ${format(end_date, 'HH:mm')}`
  return (
    <Card.CardItem isLastItem={isLast} style={styles.row}>
      <Avatar shape="square" size={40} avatarUrl={customer?.avatar_url} />
      <View style={styles.facts}>
        <Text size="size6" color="default" numberOfLines={1}>
          <Text size="size6" weight="bold" color="default" text={customer?.name} />
          {service && ` - ${t(service.name)}`}
        </Text>
        <Text size="size7" color="light2" text={`${t('brv_label_end_date')}: ${end}`} />
      </View>
      <View style={styles.status}>
        <BookingStatus status={status?.key} />
      </View>
    </Card.CardItem>
  )
}

function NoRequests() {
  const t = useT()
  return (
    <Card.CardWrapper>
      <NothingHere
        title={t('brv_blank_talent_potential_bookings_title')}
        text={t('brv_blank_talent_potential_bookings_desc')}
      />
    </Card.CardWrapper>
  )
}

/**
 * The status takes at most 40% of the row, so a long one can't push out the name, which gets the
 * remaining width.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  facts: { flex: 1, gap: 2 },
  status: { maxWidth: '40%' },
} satisfies Record<string, ViewStyle>
