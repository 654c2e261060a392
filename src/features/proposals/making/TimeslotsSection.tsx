/*
 * Lets the talent tick shifts in a list or on a calendar and sums up what is ticked. Both views
 * show the same timeslots and report to the same updateSelectedTimeSlots, so a switch between them
 * loses no ticks. Nothing but the kind of view and the calendar's date is kept here.
 */
import { useState } from 'react'
import { View, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { CalendarView, EventChip, globalStyles, Link, Text, theme } from '@/ui'
import { ParsedTimeslots } from '../ParsedTimeslots'
import type { OfferedTimeslot } from '../timeslots'
import type { ProposalModel } from '../useBookingProposal'

/** The shifts to choose from, in a list or on a calendar. */
export function TimeslotsSection({ memos, events }: ProposalModel) {
  const t = useT()
  const [isCalendar, setIsCalendar] = useState(false)
  const timeslots = memos.getSelectedTimeslots
  // Starts on the first shift, or undefined without shifts; later changes to the shifts do not
  // move it. It lives here because TimeslotsCalendar is unmounted in the list view and would
  // forget the date.
  const [date, setDate] = useState(timeslots[0]?.start)
  // Hours and count both concern the ticked shifts: with two of three ticked, the count is 2.
  // Without shifts there is nothing to sum up, and the text is empty.
  const summary = timeslots.length
    ? [
        t('brv_label_total'),
        memos.getSelectedTotalWorkingHoursWithBreaks,
        t('brv_label_hour_s'),
        t('brv_label_according_to'),
        timeslots.filter(({ checked }) => checked).length,
        t('brv_label_timeslot_s'),
      ].join(' ')
    : ''
  return (
    <View style={globalStyles.gap8}>
      <View style={globalStyles.rowSpaceBetween}>
        <Text accessibilityRole="header" size="size5" weight="bold" color="default" text={t('brv_label_timeslots')} />
        <Link
          accessibilityRole="button"
          weight="semibold"
          text={t(isCalendar ? 'brv_label_list_view' : 'brv_label_calendar_view')}
          onPress={() => setIsCalendar(!isCalendar)}
        />
      </View>
      {isCalendar ? (
        <>
          <Text size="size6" color="default" text={summary} />
          <TimeslotsCalendar
            date={date}
            onChangeDate={setDate}
            timeslots={timeslots}
            onChange={events.updateSelectedTimeSlots}
          />
        </>
      ) : (
        <>
          <View style={styles.list}>
            <ParsedTimeslots timeslots={timeslots} onChangeTimeslots={events.updateSelectedTimeSlots} />
          </View>
          <Text size="size6" color="default" text={summary} />
        </>
      )}
    </View>
  )
}

type TimeslotsCalendarProps = {
  date?: Date
  onChangeDate: (date: Date) => void
  timeslots: readonly OfferedTimeslot[]
  onChange: ProposalModel['events']['updateSelectedTimeSlots']
}

function TimeslotsCalendar({ date, onChangeDate, timeslots, onChange }: TimeslotsCalendarProps) {
  // An open shift is ticked or unticked. Another one keeps its tick and tells its reason in a
  // toast; without a reason, a press does nothing.
  const press = (timeslot: OfferedTimeslot) => {
    const { verdict, reason, checked } = timeslot
    if (verdict === 'open') onChange(timeslot, !checked)
    else if (reason) showToast({ type: 'tomatoToast', position: 'bottom', text1: reason })
  }
  return (
    <CalendarView
      date={date}
      onChangeDate={onChangeDate}
      events={timeslots}
      onPressEvent={press}
      renderEvent={(timeslot, { onPress, style }) => (
        <EventChip
          event={timeslot}
          role="checkbox"
          aria-checked={timeslot.checked}
          onPress={onPress}
          style={[style, timeslot.checked && styles.ticked, Boolean(timeslot.reason) && globalStyles.bgColor]}
        />
      )}
    />
  )
}

/**
 * In the chip, ticked comes after the style given by the calendar, so its border wins over one set
 * there.
 */
const styles = {
  list: { ...globalStyles.bgWhite, ...globalStyles.border1, borderRadius: 8, padding: 12 },
  ticked: { borderWidth: 0.5, borderColor: theme.colors.palettes.blue3 },
} satisfies Record<string, TextStyle>
