/*
 * Wraps the searchable picker for choosing a booked shift. The caller owns the query, the options
 * and the selected value; this component derives the placeholder and the texts of the chosen
 * option. Choosing and clearing are left to BookinglistItem, which also gets the sheet to close.
 */
import type { ComponentProps } from 'react'
import { useT } from '@/i18n'
import { SearchablePicker } from '@/ui'
import { BookinglistItem } from './BookinglistItem'
import type { BookingOption } from './bookingOptions'
import type { useShiftBookings } from './useShiftBookings'

type BookingPickerProps = Pick<ReturnType<typeof useShiftBookings>, 'query'> &
  Pick<ComponentProps<typeof BookinglistItem>, 'selected' | 'disabled' | 'onValueChange'> & { options: BookingOption[] }

/** Asks which shift of which booking time is recorded for. */
export function BookingPicker({ query, options, selected, disabled, onValueChange }: BookingPickerProps) {
  const t = useT()
  // The order decides: options that are there win over an error, so a failed query shows its
  // message only when the list is empty.
  const placeholder = () => {
    if (query.isLoading) return 'brv_label_loading'
    if (options.length) return 'brv_label_please_select_booking'
    return query.error ? 'This could not be loaded.' : 'brv_label_no_booking_assigned_on_this_date'
  }
  // Undefined when nothing is selected or the value is not among the options; the text input is
  // then shown and both texts stay unset.
  const chosen = options.find(({ value }) => value === selected)
  return (
    <SearchablePicker
      label={t('brv_label_booking')}
      headerTitle="brv_label_bookings"
      placeholder={t(placeholder())}
      options={options}
      selected={selected}
      // The times are seen whole, whatever room is left for the service.
      showTextInput={!chosen}
      text1={chosen?.times}
      text2={chosen && `\u00a0 ${chosen.serviceName}`}
      disabled={disabled}
      query={query}
      renderListItem={({ item }, sheetRef) => (
        <BookinglistItem
          item={item}
          sheetRef={sheetRef}
          selected={selected}
          disabled={disabled}
          onValueChange={onValueChange}
        />
      )}
    />
  )
}
