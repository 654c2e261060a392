import { format, type Time } from '@/api/helpers/time'
import { Text } from '../controls/Text'
import { GROWTH } from '../controls/TextGrowth'
import { Touchable, type TouchableProps } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'

type EventChipProps = TouchableProps & { event: { startTime?: Time; endTime?: Time } }

/** An event in a day of a month: "08:00 - 16:30". */
export function EventChip({ event, style, ...rest }: EventChipProps) {
  const themed = useThemedStyles(styles)
  return (
    <Touchable hitSlop={0} {...rest} style={[themed.chip, style]}>
      <Text maxFontSizeMultiplier={GROWTH.none} numberOfLines={1} size="size7" color="default">
        {format(event.startTime, 'HH:mm')} - {format(event.endTime, 'HH:mm')}
      </Text>
    </Touchable>
  )
}

const styles = ({ colors }: Theme) => ({
  chip: {
    zIndex: 1,
    paddingHorizontal: 4,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: colors.background.dark,
  },
})
