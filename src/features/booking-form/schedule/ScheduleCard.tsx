/*
 * Shows when the booking takes place, with fields that depend on its kind, and opens a preview of
 * the shifts that result. The form context holds the dates and flags; changes go through the
 * handlers of `schedule`, while `shifts` brings the resulting list with its loading and error
 * state. `Times` picks the fields: assigned bookings come first, then urgent ones, then single
 * ones, and what remains is a range of days with shared times. Both `start_date` and `end_date`
 * carry a day and a time, so two fields may edit different halves of one value.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { messageOf } from '@/api/client/failures'
import { format, now } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { useT } from '@/i18n'
import { Card, Checkbox, DateRange, FieldError, globalStyles, LineIcon, Link, theme, Touchable, useSheet } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { isAssigned, isOneOfSeries, isRepeated } from '../form'
import { BookingsPreview } from '../repetition/BookingsPreview'
import { AssignedDays } from './AssignedDays'
import { fieldBox, Labelled, TimeField } from './TimeField'
import type { useSchedule } from './useSchedule'
import type { useShifts } from './useShifts'

type Schedule = ReturnType<typeof useSchedule>
type ScheduleProps = { schedule: Schedule; shifts: ReturnType<typeof useShifts> }

/** When the booking takes place, and which shifts that makes. */
export function ScheduleCard({ schedule, shifts }: ScheduleProps) {
  const t = useT()
  const { bookingForm: form, isMarketplace } = useBookingFormContext()
  const preview = useSheet()
  // The arrow beside the repetition and the link below open the same sheet.
  const openPreview = () => preview.open()
  const { is_urgent, is_single_timeslot, is_repeat_timeslot } = form
  // A booking that talents have keeps its kind: the checkboxes for urgent, single and repeated are
  // all hidden.
  const isOfTalent = isAssigned(form)
  // Also true while there are no shifts. The link to the preview is then left out, as there is no
  // list worth opening.
  const isOneOfTalent = isOfTalent && shifts.shifts.length < 2
  // Singular just for a single timeslot without repetition. A range of days or a repetition can
  // make several bookings, so both get the plural.
  const viewKey = is_single_timeslot && !isRepeated(form) ? 'brv_label_view_booking' : 'brv_label_view_bookings'

  return (
    <Card.CardWrapper style={styles.card}>
      {isMarketplace || isOfTalent ? null : (
        <Checkbox
          value={is_urgent}
          onValueChange={schedule.onToggleUrgent}
          label={`${t('brv_label_urgent_booking')} ${t('brv_label_start_within')}`}
        />
      )}
      <Times schedule={schedule} shifts={shifts} />
      {is_urgent || isOfTalent ? null : (
        <>
          <Checkbox
            value={is_single_timeslot}
            onValueChange={schedule.onToggleNormal}
            label={t('brv_label_single_booking')}
          />
          {isOneOfSeries(form) ? null : (
            <View style={globalStyles.rowSpaceBetween}>
              <Checkbox
                value={is_repeat_timeslot}
                onValueChange={schedule.onToggleRepeat}
                label={t('brv_label_repeat_booking')}
                style={styles.repeat}
              />
              {is_repeat_timeslot ? (
                <Touchable accessibilityLabel={t('brv_label_repetition')} onPress={openPreview}>
                  <LineIcon name="chevron-right" size={22} color={theme.colors.palettes.gray5} />
                </Touchable>
              ) : null}
            </View>
          )}
        </>
      )}
      {is_urgent || isOneOfTalent ? null : <Link text={t(viewKey)} onPress={openPreview} />}
      {shifts.error ? <FieldError error={messageOf(shifts.error)} /> : null}
      <BookingsPreview
        reference={preview.reference}
        shifts={shifts.shifts}
        isLoading={shifts.isFetching}
        schedule={schedule}
      />
    </Card.CardWrapper>
  )
}

/** The fields that suit the kind of booking. */
function Times({ schedule, shifts: { shifts } }: ScheduleProps) {
  const t = useT()
  const { bookingForm: form } = useBookingFormContext()
  const { start_date, end_date } = form
  // Has to come before the other kinds: an assigned booking may carry their flags too, but its day
  // must be moved by `AssignedDays`, which shows whom that affects.
  if (isAssigned(form)) {
    return (
      <>
        <AssignedDays schedule={schedule} shifts={shifts} />
        <TimesOfDay schedule={schedule} />
      </>
    )
  }
  // The start isn't offered for an urgent booking; it serves as the earliest end that can be
  // picked.
  if (form.is_urgent) {
    return (
      <TimeField
        label={t('brv_label_end_time')}
        mode="datetime"
        pattern="D MMM YYYY [at] HH:mm"
        date={end_date}
        minimumDate={start_date}
        onChange={schedule.onSetEndDate}
      />
    )
  }
  // Start and end each have a day of their own here, so a shift can run past midnight.
  if (form.is_single_timeslot) {
    return (
      <>
        <TimeField
          label={t('brv_label_start_date_and_time')}
          mode="datetime"
          date={start_date}
          onChange={schedule.onSetStartDate}
        />
        <TimeField
          label={t('brv_label_end_date_and_time')}
          mode="datetime"
          date={end_date}
          onChange={schedule.handleNormalEndDate}
        />
      </>
    )
  }
  // The days and the times are edited apart. From 5 May 08:00 to 7 May 16:00 means the days 5 to 7
  // May, with 08:00 and 16:00 as the times of day.
  return (
    <>
      <Days schedule={schedule} />
      <TimesOfDay schedule={schedule} />
    </>
  )
}

function TimesOfDay({ schedule }: { schedule: Schedule }) {
  const t = useT()
  // `now` is passed, not called, so React runs it for the first render alone. The earliest start
  // thus stays fixed while the fields are open, instead of moving on with each render.
  const [openedAt] = useState(now)
  const { start_date, end_date } = useBookingFormContext().bookingForm
  return (
    <View style={styles.pair}>
      <TimeField
        label={t('brv_label_start_time')}
        mode="time"
        date={start_date}
        minimumDate={openedAt}
        onChange={schedule.onSetStartDate}
      />
      <TimeField label={t('brv_label_end_time')} mode="time" date={end_date} onChange={schedule.onSetEndDate} />
    </View>
  )
}

function Days({ schedule }: { schedule: Schedule }) {
  const t = useT()
  const today = useToday()
  const { bookingForm: form } = useBookingFormContext()
  const { start_date, end_date } = form
  const [isOpen, setIsOpen] = useState(false)
  const label = t(isRepeated(form) ? 'brv_label_start_and_end_date_range' : 'brv_label_start_and_end_date')
  // Leaves out the times, which have fields of their own: "5 May 2027 - 7 May 2027". The label for
  // screen readers repeats this text, so the chosen days are read out as well.
  const text = [start_date, end_date].map((date) => format(date, 'D MMM YYYY')).join(' - ')
  return (
    <DateRange open={isOpen} onClose={() => setIsOpen(false)} minDate={today} setDateRange={schedule.handleDateRange}>
      <Touchable accessibilityLabel={`${label}, ${text}`} onPress={() => setIsOpen(true)} style={fieldBox}>
        <Labelled label={label} text={text} />
      </Touchable>
    </DateRange>
  )
}

/**
 * `repeat` may shrink, so that a long label leaves room for the arrow beside it.
 */
const styles = {
  card: { gap: 14, padding: 12 },
  pair: { flexDirection: 'row', gap: 12 },
  repeat: { flexShrink: 1 },
} satisfies Record<string, ViewStyle>
