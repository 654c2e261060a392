/*
 * Groups four components in one object, so that callers reach them as its members; each accepts
 * the booking and renders null.
 */
import type { GivenBooking } from '../rules'

type RowProps = { booking: GivenBooking }
type DatesProps = RowProps & { isSubBooking?: boolean; collapsed?: boolean }
type ContainerProps = RowProps & {
  isSubBooking?: boolean
  onCancelTimeslot?: () => void
  config?: { showBookingDetailsHeading?: boolean }
}

/** Still to come. */
export const RenderBookingDetails = {
  Container: (_: ContainerProps) => null,
  BookingID: (_: RowProps) => null,
  BookingDates: (_: DatesProps) => null,
  BookingTime: (_: RowProps) => null,
}
