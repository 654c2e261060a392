import type { StyleProp, ViewStyle } from 'react-native'
import type { Booking } from '@/api/bookings'

type PrintBookingProps = {
  /** `status` is the status key: "completed". */
  content: { status: string; id: number; service?: { name: string }; booking: Booking }
  buttonStyle?: StyleProp<ViewStyle>
}

/** Still to come. */
export const PrintBooking = (_: PrintBookingProps) => null
