/*
 * Builds a booking's page in the user's language and passes it to the print button; this happens
 * on render, not on press.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { bookingPage, type PrintedBooking } from './bookingPage'
import { Print } from './Print'

type PrintBookingProps = { content: PrintedBooking; buttonStyle?: StyleProp<ViewStyle> }

/** Prints a booking on one page. */
export function PrintBooking({ content, buttonStyle }: PrintBookingProps) {
  const t = useT()
  return <Print html={bookingPage(content, t)} style={buttonStyle} />
}
