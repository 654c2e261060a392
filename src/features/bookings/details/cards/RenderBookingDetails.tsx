/*
 * Renders the facts of a booking, one small component per row, and a container that puts them on
 * one card in a fixed order. Plain facts go through Fact, which translates the label; the time,
 * talent timeslot and group rows go through PreviewRow, which adds a calendar of shifts. Whether
 * the booking accepts proposals decides between the row of filled timeslots and the row of group
 * bookings. The rows are also exported singly, for callers that lay out their own card.
 */
import { useT } from '@/i18n'
import { DetailCard, DetailRow } from '@/ui'
import {
  getBookingBreaks,
  getBookingTimes,
  getBookingType,
  getBookingWorkingTime,
  isGroupBooking,
  type GivenBooking,
} from '../../rules'
import { PreviewRow } from '../preview/PreviewRow'
import { getShifts, shiftsOfGroup, type BookingWithShifts, type Shift } from '../preview/rules'
import { RenderBookingDates } from './RenderBookingDates'

type RowProps = { booking: GivenBooking }

type FactProps = { label: string; value?: string | number | null; capitalize?: boolean }

/** `label` is a key. */
function Fact({ label, ...rest }: FactProps) {
  // Calls the translation hook here, so that rows which only read a field of the booking need no
  // hook of their own.
  const t = useT()
  return <DetailRow {...rest} label={t(label)} />
}

export const RenderBookingGroupID = ({ booking }: RowProps) => (
  <Fact label="brv_label_booking_group_id" value={booking?.booking_group_id} />
)

export const RenderBookingID = ({ booking }: RowProps) => <Fact label="brv_label_booking_id" value={booking?.id} />

export const RenderBookingCustomerName = ({ booking }: RowProps) => (
  <Fact label="brv_label_customer" value={booking?.customer?.name} />
)

export const RenderBookingNotes = ({ booking }: RowProps) => (
  <Fact label="brv_label_booking_notes" value={booking?.note} capitalize={false} />
)

/**
 * Missing counts read as 0: 2 assigned of 5 gives "2/5", and a booking without counts gives "0/0".
 */
export const RenderBookingTimeslotsFilled = ({ booking }: RowProps) => (
  <Fact
    label="brv_label_timeslots_filled"
    value={`${booking?.assigned_timeslots_count ?? 0}/${booking?.timeslots_count ?? 0}`}
    capitalize={false}
  />
)

export function RenderBookingType({ booking }: RowProps) {
  const t = useT()
  return <Fact label="brv_label_booking_type" value={getBookingType(booking, t)} />
}

export function RenderBookingWorkingTime({ booking }: RowProps) {
  const time = getBookingWorkingTime(booking)
  const text = typeof time === 'number' ? `${time} hr(s)` : time
  // Tests the time and not the text, because a time of 0 would already have become the truthy "0
  // hr(s)". A time of 7.5 shows as "7.5 hr(s)", while a string is shown without a unit added.
  return <Fact label="brv_label_working_time" value={time ? text : null} capitalize={false} />
}

/**
 * Uses DetailRow directly, since its label is a translated key with a unit behind it and Fact
 * takes a key alone. A falsy result, such as 0 or an empty string, is passed on without the unit.
 */
export function RenderBookingBreaks({ booking }: RowProps) {
  const t = useT()
  const hours = getBookingBreaks(booking)
  return <DetailRow label={`${t('brv_label_break')} hr(s)`} value={hours && `${hours} hr(s)`} capitalize={false} />
}

type TimeProps = {
  booking: BookingWithShifts
  /** Those of the booking, unless given. */
  bookingEvents?: Shift[]
  /** Opens something else than the preview. */
  onPressViewTimeslots?: () => void
  /** Called a second after a timeslot was cancelled. */
  onCancelTimeslot?: () => void
}

/**
 * In milliseconds, as setTimeout takes it.
 */
const PAUSE = 1000

/**
 * Only a booking that accepts proposals gets the link and has its shifts treated as timeslots. For
 * others the link is false and PreviewRow leaves it out, but a press on the row still opens the
 * calendar.
 */
export function RenderBookingTime({ booking, bookingEvents, onPressViewTimeslots, onCancelTimeslot }: TimeProps) {
  const isOnMarketplace = Boolean(booking?.accepts_proposals)
  return (
    <PreviewRow
      label="brv_label_time"
      value={getBookingTimes(booking)}
      link={isOnMarketplace && 'brv_label_view_timeslots'}
      onPressLink={onPressViewTimeslots}
      bookingInfo={booking}
      bookingEvents={bookingEvents ?? getShifts(booking)}
      isTimeSlot={isOnMarketplace}
      onCancelTimeslotSuccess={() => setTimeout(() => onCancelTimeslot?.(), PAUSE)}
    />
  )
}

/**
 * The count is shown as given and not derived from the shifts, so the caller must keep the two in
 * step; left out, it reads 0. TalentDetails passes the number of timeslots assigned to the talent.
 */
type TalentTimeslotsProps = { booking: BookingWithShifts; bookingEvents?: Shift[]; count?: number }

/** Takes a booking that holds the timeslots of one talent alone. */
export const RenderAssignedTalentTimeslots = ({ booking, bookingEvents, count = 0 }: TalentTimeslotsProps) => (
  <PreviewRow
    label="brv_label_timeslots"
    value={count}
    link={booking?.accepts_proposals && 'brv_label_view_timeslots'}
    bookingInfo={booking}
    bookingEvents={bookingEvents ?? getShifts(booking)}
  />
)

/**
 * Renders nothing for a booking outside a group. The shifts come from shiftsOfGroup rather than
 * getShifts, so that each member keeps the colour of its own status on the calendar.
 */
export function RenderNoOfBookings({ booking }: RowProps) {
  if (!isGroupBooking(booking)) return null
  // A group that comes without its list of bookings shows 0 and an empty calendar.
  const members = booking?.booking_group?.bookings ?? []
  return (
    <PreviewRow
      label="brv_label_no_of_bookings"
      value={members.length}
      link={booking?.is_single_booking ? 'brv_label_view_booking' : 'brv_label_view_bookings'}
      bookingInfo={booking}
      bookingEvents={shiftsOfGroup(members)}
    />
  )
}

type BookingDetailsContainerProps = {
  booking: BookingWithShifts
  isSubBooking?: boolean
  onCancelTimeslot?: () => void
  config?: { showBookingDetailsHeading?: boolean }
}

export function BookingDetailsContainer(props: BookingDetailsContainerProps) {
  // The default replaces the config as a whole: without a config the heading shows, but an empty
  // object leaves the flag undefined and hides it.
  const { booking, isSubBooking, onCancelTimeslot, config = { showBookingDetailsHeading: true } } = props
  const t = useT()
  return (
    <DetailCard heading={config.showBookingDetailsHeading ? t('brv_label_booking_details') : undefined}>
      <RenderBookingGroupID booking={booking} />
      <RenderBookingID booking={booking} />
      {booking?.accepts_proposals ? <RenderBookingTimeslotsFilled booking={booking} /> : null}
      <RenderBookingCustomerName booking={booking} />
      <RenderBookingType booking={booking} />
      <RenderBookingDates booking={booking} isSubBooking={isSubBooking} />
      <RenderBookingTime booking={booking} onCancelTimeslot={onCancelTimeslot} />
      {booking?.accepts_proposals ? null : <RenderNoOfBookings booking={booking} />}
      <RenderBookingWorkingTime booking={booking} />
      <RenderBookingBreaks booking={booking} />
      <RenderBookingNotes booking={booking} />
    </DetailCard>
  )
}

/**
 * The same components under shorter keys, for callers that pick single rows. RenderBookingBreaks
 * is not among them and is imported by its own name.
 */
export const RenderBookingDetails = {
  Container: BookingDetailsContainer,
  BookingType: RenderBookingType,
  BookingCustomerName: RenderBookingCustomerName,
  BookingID: RenderBookingID,
  BookingGroupID: RenderBookingGroupID,
  BookingDates: RenderBookingDates,
  BookingTime: RenderBookingTime,
  BookingWorkingTime: RenderBookingWorkingTime,
  NoOfBooking: RenderNoOfBookings,
  BookingNotes: RenderBookingNotes,
  BookingTimeslotsFilled: RenderBookingTimeslotsFilled,
  AssignedTalentTimeslots: RenderAssignedTalentTimeslots,
}
