/*
 * Stacks what is known of one event in a narrow column: status, name, start, end, each break, and
 * the duration. The texts come from the shared helpers, while EventFrame gets all props and wraps
 * the content.
 */
import type { ComponentProps } from 'react'
import type { TextStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Text } from '@/ui'
import { EventFrame, type CalendarEventProps } from './EventFrame'
import { StatusMark } from './StatusMark'
import { breaksOf, nameOf, timesOf } from './texts'

/** An event in its day's column of the week. */
export function WeekCard(props: CalendarEventProps) {
  // The props stay whole because EventFrame needs the selection and the press handler too.
  const { event } = props
  const t = useT()
  const { start, end } = timesOf(event)
  return (
    <EventFrame {...props} style={styles.card}>
      <StatusMark status={event.approval_status_id} size={18} />
      <Line weight="bold" color={event.type === 'Leave' ? 'blue3' : 'green3'} text={nameOf(event, t)} />
      <Line text={start || '-'} />
      <Line text={end || '-'} />
      {breaksOf(event).map(({ id, from, to }) => (
        <Line
          key={id}
          color="error"
          text={`${t('brv_label_break')}\n${format(from, 'HH:mm')}\n${format(to, 'HH:mm')}`}
        />
      ))}
      <Line weight="semibold" text={event.duration} />
    </EventFrame>
  )
}

/**
 * The caller's props are spread last, so they win over these defaults: a break passes color
 * "error" and replaces "default".
 */
const Line = (props: ComponentProps<typeof Text>) => <Text size="size8" color="default" align="center" {...props} />

const styles = { card: { alignItems: 'center', gap: 3, paddingTop: 4 } } satisfies Record<string, TextStyle>
