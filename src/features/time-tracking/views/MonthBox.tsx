import { View, type TextStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { globalStyles, Text } from '@/ui'
import { EventFrame, type CalendarEventProps } from './EventFrame'
import { StatusMark } from './StatusMark'
import { breaksOf } from './texts'

const hour = (time: string | null) => Number(format(time, 'H') || 0)

/** An event in its day of the month: "8 - 17", in whole hours. */
export function MonthBox(props: CalendarEventProps) {
  const { event } = props
  const { check_in_time, check_out_time, type } = event
  const entered = type === 'Work' ? event.hours : null
  const hasTimes = Boolean(check_in_time ?? check_out_time)
  return (
    <EventFrame {...props} style={styles.box}>
      <View style={styles.row}>
        <View style={globalStyles.flex1}>
          <Text
            numberOfLines={1}
            color={type === 'Leave' ? 'blue3' : 'green3'}
            text={hasTimes ? `${hour(check_in_time)} - ${hour(check_out_time)}` : String(entered ?? '')}
            style={styles.text}
          />
          {breaksOf(event).map(({ id, from, to }) => (
            <Text key={id} numberOfLines={1} color="red3" text={`${hour(from)}-${hour(to)}`} style={styles.text} />
          ))}
        </View>
        <StatusMark status={event.approval_status_id} size={10} />
      </View>
    </EventFrame>
  )
}

const styles = {
  box: { minHeight: 20, marginBottom: 3 },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 2 },
  text: { fontSize: 9 },
} satisfies Record<string, TextStyle>
