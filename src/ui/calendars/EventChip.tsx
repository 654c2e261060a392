/*
 * Shows an event's start and end as two short lines on a chip that can be pressed, and speaks them
 * in a longer form with the weekday and the day. The caller's props come after the defaults, so
 * they can replace the spoken label and the hit area, while a style is added to the chip's own.
 */
import { format, isOnSeveralDays, patternOfTimes, type Time } from '@/api/helpers/time'
import { Text } from '../controls/Text'
import { Touchable, type TouchableProps } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'

type EventChipProps = TouchableProps & { event: { startTime?: Time; endTime?: Time } }

/** An event in a day of a month: its start above its end, since phones have no room for both in a line. */
export function EventChip({ event: { startTime, endTime }, style, ...rest }: EventChipProps) {
  const themed = useThemedStyles(styles)
  const pattern = patternOfTimes(startTime, endTime)
  // The end repeats its day only if it differs from the start's: "Mon 05 Jan 09:00 - 17:00", but
  // "Mon 05 Jan 22:00 - Tue 06 Jan 06:00".
  const end = format(endTime, isOnSeveralDays(startTime, endTime) ? WITH_DAY : 'HH:mm')
  return (
    <Touchable
      accessibilityLabel={`${format(startTime, WITH_DAY)} - ${end}`}
      hitSlop={0}
      {...rest}
      style={[themed.chip, style]}
    >
      <Text size="size7" color="default" align="center">
        {`${format(startTime, pattern)}\n${format(endTime, pattern)}`}
      </Text>
    </Touchable>
  )
}

const WITH_DAY = 'ddd DD MMM HH:mm'

const styles = ({ colors }: Theme) => ({
  chip: {
    zIndex: 1,
    paddingHorizontal: 1,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: colors.background.dark,
  },
})
