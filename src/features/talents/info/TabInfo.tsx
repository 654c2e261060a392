/*
 * Lists a talent's completed bookings, each with the customer, the feedback and the day. The
 * talent's id is used twice: it narrows the query, and then picks this talent's own share and
 * feedback out of each booking, which can involve several talents.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import type { Booking } from '@/api/bookings'
import { dayOf } from '@/api/helpers/time'
import { shareOfTalent } from '@/features/bookings'
import { Avatar, globalStyles, isAwaited, ListEmptyComponent, LongList, Rating, Text, theme } from '@/ui'
import { feedbackOn } from './rules'

const COMPLETED = 4

/** The tab "Completed jobs": the latest of them, each with what its customer said. */
export function TabInfo({ id }: { id: number }) {
  // Until the first answer there is no list; the same query object then drives the refreshing
  // state and the component for an empty list.
  const query = queries.bookings.useFetchUserBookngs({ user_id: id, filter: { status_id: COMPLETED } })
  return (
    <LongList
      data={query.data?.list}
      refreshing={isAwaited(query)}
      ListEmptyComponent={<ListEmptyComponent query={query} />}
      keyExtractor={(booking) => String(booking.id)}
      renderItem={({ item }) => <Job booking={item} talentId={id} />}
    />
  )
}

/** What the talent did of a booking: colleagues may have had other shifts of it. */
function Job({ booking, talentId }: { booking: Booking; talentId: number }) {
  // The customer may be missing, hence the optional reads below: the row still shows, without a
  // name or picture.
  const { customer } = booking
  // The day shown is the start of this talent's share, which need not be the start of the booking.
  const { start_date } = shareOfTalent(booking, talentId)
  // Undefined when the customer said nothing of this talent. The stars need a rating other than 0,
  // while the comment is handed over whether or not there are stars.
  const feedback = feedbackOn(booking, talentId)
  return (
    <View style={styles.row}>
      <Avatar shape="square" avatarUrl={customer?.avatar_path} />
      <View style={styles.facts}>
        <Text size="size5" weight="bold" color="default" text={customer?.name} />
        {feedback?.rating ? (
          <Rating readonly startingValue={feedback.rating} fractions={1} imageSize={16} style={styles.stars} />
        ) : null}
        <Text size="size6" color="default" text={feedback?.comment} />
        <View style={styles.date}>
          <Ionicons aria-hidden name="checkmark-circle" size={20} color={theme.colors.palettes.green3} />
          <Text size="size7" color="light2" text={dayOf(start_date)} />
        </View>
      </View>
    </View>
  )
}

/**
 * The column in facts stretches its children by default; flex-start keeps the stars at their own
 * width on the left.
 */
const styles = {
  row: { ...globalStyles.row, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  facts: { flex: 1, gap: 4 },
  stars: { alignSelf: 'flex-start' },
  date: { ...globalStyles.rowAlignCenter, gap: 6 },
} satisfies Record<string, ViewStyle>
