/*
 * Gives the calendar's events their common frame: the press, the look of a selection, the spoken
 * label and a red band for a mark. The caller passes the content as children and its own style,
 * which is laid over the frame's but under the selected and inert looks.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { TIMESHEET_STATUS_BY_ID } from '@/api/constants/timesheets'
import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { lookOf, Text, theme, Touchable } from '@/ui'
import { isReviewable, type TimesheetEvent } from '../events'
import { nameOf, shownMark, timesOf } from './texts'

export type CalendarEventProps = {
  event: TimesheetEvent
  isReviewing: boolean
  isSelected: boolean
  onPress: (event: TimesheetEvent) => void
}

/** An event in a calendar. A review can select it once it is over, and as long as nobody has decided on it. */
export function EventFrame(props: CalendarEventProps & { style: StyleProp<ViewStyle>; children: ReactNode }) {
  const { event, isReviewing, isSelected, onPress, style, children } = props
  const t = useT()
  const { date, duration, approval_status_id } = event
  const { start, end } = timesOf(event)
  // A start of "08:00" without an end reads "08:00 - --"; without a start the duration stands in.
  const time = start ? `${start} - ${end || '--'}` : duration
  const mark = shownMark(event)
  // Outside a review every event can be pressed. During one, this flag both disables and dims what
  // can't be reviewed.
  const isInert = isReviewing && !isReviewable(event)
  return (
    <Touchable
      accessibilityLabel={`${nameOf(event, t)}, ${format(date, 'D MMMM')}, ${time}, ${t(lookOf(TIMESHEET_STATUS_BY_ID[approval_status_id]).label)}`}
      aria-selected={isReviewing ? isSelected : undefined}
      disabled={isInert}
      hitSlop={0}
      onPress={() => onPress(event)}
      style={[styles.frame, style, isSelected && styles.selected, isInert && styles.inert]}
    >
      {children}
      {mark ? (
        <View style={styles.band}>
          <Text weight="semibold" color="white" align="center" numberOfLines={1} text={mark} style={styles.mark} />
        </View>
      ) : null}
    </Touchable>
  )
}

const { background, palettes } = theme.colors

/**
 * The frame has its border at all times, in the background's colour. Selecting changes only that
 * colour, so nothing moves.
 */
const styles = {
  frame: {
    alignSelf: 'stretch',
    borderWidth: 2,
    borderColor: background.dark,
    borderRadius: 4,
    backgroundColor: background.dark,
  },
  selected: { borderColor: palettes.blue3 },
  inert: { opacity: 0.5 },
  band: { alignSelf: 'stretch', backgroundColor: palettes.red3 },
  mark: { fontSize: 8 },
} satisfies Record<string, TextStyle>
