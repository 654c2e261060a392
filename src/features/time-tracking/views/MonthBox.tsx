/*
 * Draws an event small enough for a day of the month: a leave's name, the span, the breaks and the
 * duration, with the status beside them. EventFrame does the pressing and selecting; the props are
 * passed on to it whole.
 */
import type { ComponentProps } from 'react'
import { View, type TextStyle } from 'react-native'
import { dayOf, format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { globalStyles, Text } from '@/ui'
import type { TimesheetEvent } from '../events'
import { EventFrame, type CalendarEventProps } from './EventFrame'
import { StatusMark } from './StatusMark'
import { breaksOf, nameOf, timesOf } from './texts'

/**
 * Minutes are cut off, not rounded: 8:45 gives "8". A missing time gives "--".
 */
const hour = (time: string | null) => format(time, 'H') || '--'

/** "8 - 17", in whole hours. What ends on another day says on which, below its start. */
function spanOf(event: TimesheetEvent) {
  const { check_in_time, check_out_time } = event
  const { start, end } = timesOf(event)
  // Without an end there is no second day to compare, so a shift begun at 8 and still running
  // reads "8 - --".
  const isOneDay = !end || dayOf(check_in_time) === dayOf(check_out_time)
  return isOneDay ? `${hour(check_in_time)} - ${hour(check_out_time)}` : `${start}\n${end}`
}

/** An event in its day of the month. */
export function MonthBox(props: CalendarEventProps) {
  const { event } = props
  const t = useT()
  // The duration takes this colour only where there is no check-in time and so no span above it.
  const color = event.type === 'Leave' ? 'blue3' : 'green3'
  return (
    <EventFrame {...props} style={styles.box}>
      <View style={styles.row}>
        <View style={globalStyles.flex1}>
          {event.type === 'Leave' ? <Line color={color} text={nameOf(event, t)} /> : null}
          {event.check_in_time ? <Line color={color} text={spanOf(event)} /> : null}
          {breaksOf(event).map(({ id, from, to }) => (
            <Line key={id} color="red3" text={`${hour(from)}-${hour(to)}`} />
          ))}
          <Line color={event.check_in_time ? 'default' : color} text={event.duration} />
        </View>
        <StatusMark status={event.approval_status_id} size={10} />
      </View>
    </EventFrame>
  )
}

/**
 * The style comes after the spread props, so the small font holds even if a caller passes a style.
 */
const Line = (props: ComponentProps<typeof Text>) => <Text {...props} style={styles.text} />

const styles = {
  box: { minHeight: 20, marginBottom: 3 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 2 },
  text: { fontSize: 9 },
} satisfies Record<string, TextStyle>
