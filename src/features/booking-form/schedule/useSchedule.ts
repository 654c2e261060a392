/*
 * Turns what the user does with the controls of dates and times into changes of the booking form.
 * The rules reckon them from the rendered form; most go straight to `change`, while a new end goes
 * through `settle`, which applies it, shows a problem or first asks about the night. Whatever is
 * written here passes through `reschedule`, so that repetition and exceptions follow the new
 * times.
 */
import { helpers } from '@/api'
import { now } from '@/api/helpers/time'
import { plainText, useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { DayRange } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { toStamp, type BookingForm } from '../form'
import { hasPlainNights, shiftsOf } from '../shifts'
import * as rules from './rules'

/** The controls of dates and times: what each of them changes, refuses or asks. */
export function useSchedule() {
  const t = useT()
  const { bookingForm: form, changed, onUpdateBookingFormState } = useBookingFormContext()

  // Where this holds, toggling the kind leaves the end date alone, and an end time before the
  // start time passes without a question, unless the booking is urgent or assigned.
  const staysNight = hasPlainNights(changed)

  const refuse = (problem: string) => showToast({ type: 'error', text1: t(problem) })
  // Works on the latest form, which may have changed while a question was open, but with the
  // shifts of this render, before the exceptions are derived.
  const change = (changes: Partial<BookingForm>) =>
    onUpdateBookingFormState((latest) => rules.reschedule({ ...latest, bookings: form.bookings }, changes))

  /** A shift over midnight has to be wanted. */
  const confirmNight = async () => {
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_booking_across_days_warning'),
      confirm_button: { text: t('brv_label_yes') },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
    })
    if (!isSure) refuse(rules.END_TIME)
    return isSure
  }

  const handleToggleToSingleBooking = async (end: Date) => {
    if (!(await confirmNight())) return
    // Days from Monday 22:00 to Wednesday with an end at 06:00 become a night from Monday 22:00 to
    // Tuesday 06:00, repeated until Wednesday. `form` still holds the old days afterwards, so the
    // count below is 3 if none is excepted.
    change(rules.becomeSingle(form, end))
    // Of several days each has become a night.
    const count = rules.daysIn(form).length
    showToast({
      type: 'success',
      text1: t('brv_label_successfully_changed_to_single_booking'),
      text2: count > 1 ? plainText(t('brv_label_shift_s', { x: count }), count) : undefined,
    })
  }

  const settle = (outcome: rules.Outcome, end: Date) => {
    if ('isOverMidnight' in outcome) return handleToggleToSingleBooking(end)
    if ('problem' in outcome) return refuse(outcome.problem)
    const next = { ...form, ...outcome.changes }
    // For a stored booking the shifts are worked out anew from the changed times, since the
    // booking as a whole can run forwards while one of its shifts ends before it begins.
    const isRefused = changed && rules.isBackwards({ ...next, bookings: shiftsOf(next, changed) })
    return isRefused ? refuse(rules.END_TIME) : change(outcome.changes)
  }

  return {
    change,
    confirmNight,
    onToggleUrgent: (isOn: boolean) => change(rules.toggleUrgent(form, isOn, now())),
    onToggleNormal: (is_single_timeslot: boolean) => change(rules.toggleKind(form, { is_single_timeslot }, staysNight)),
    onToggleRepeat: (is_repeat_timeslot: boolean) => change(rules.toggleKind(form, { is_repeat_timeslot }, staysNight)),
    onSetStartDate: (start: Date) => change({ start_date: toStamp(start) }),
    onSetEndDate: (end: Date) => settle(rules.changeEndTime(form, end, staysNight), end),
    handleNormalEndDate: (end: Date) => settle(rules.changeEnd(form, end), end),
    handleNormalStartEndDate: (day: Date, from?: string) => change(rules.moveTo(form, day, from)),
    handleDateRange({ startDate, endDate }: DayRange) {
      // A range with just one end picked changes nothing yet.
      if (startDate && endDate) change(rules.changeDays(form, startDate, endDate))
    },
  }
}
