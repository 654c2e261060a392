/*
 * Shows a heading that unfolds the details of a booking, narrowed to the share of one talent. The
 * booking and its query come from the parent; only the folding is kept here.
 */
import { useState, type ComponentProps } from 'react'
import { View, type TextStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { BookingsListItemInfo, shareOfTalent } from '@/features/bookings'
import { useT } from '@/i18n'
import { Chevron, globalStyles, ListEmptyComponent, SmallSpinner, Text, Touchable } from '@/ui'

/**
 * Kept outside the component so that each render passes the same object.
 */
const CONFIG = { booking_details: { showBookingDetailsHeading: false } }

type BookingSectionProps = {
  booking?: Booking
  /** Who has worked on it: colleagues may have other days of it. */
  talentId: number
  /**
   * Taken from ListEmptyComponent's own props, so whatever fits there fits here.
   */
  query: NonNullable<ComponentProps<typeof ListEmptyComponent>['query']>
}

/** The booking that was worked on, folded until the user wants it. */
export function BookingSection({ booking, talentId, query }: BookingSectionProps) {
  const t = useT()
  const [isOpen, setIsOpen] = useState(false)
  // While folded, no details are mounted. Unfolded without a booking, a running query gives a
  // spinner, and one at rest leaves it to ListEmptyComponent to tell from the query what to say.
  return (
    <>
      <Touchable aria-expanded={isOpen} hitSlop={0} onPress={() => setIsOpen(!isOpen)} style={styles.heading}>
        <Text size="size5" weight="bold" color="default" text={t('brv_label_booking_details')} />
        <Chevron isUp={isOpen} />
      </Touchable>
      {isOpen && booking ? (
        <BookingsListItemInfo
          renderSheet={false}
          booking={booking}
          isSubBooking
          shareOf={(whole) => shareOfTalent(whole, talentId)}
          showTalentDetails
          config={CONFIG}
        />
      ) : null}
      {isOpen && !booking ? (
        <View style={globalStyles.margin24}>
          {query.isFetching ? <SmallSpinner /> : <ListEmptyComponent query={query} />}
        </View>
      ) : null}
    </>
  )
}

const styles = {
  heading: { ...globalStyles.rowSpaceBetween, ...globalStyles.bgWhite, marginTop: 8, padding: 16 },
} satisfies Record<string, TextStyle>
