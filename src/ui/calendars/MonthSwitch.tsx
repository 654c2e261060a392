/*
 * Shows a month's name between two step buttons and reports the month that a step leads to. It
 * keeps no state: the caller holds the month and whether the title is expanded, and passes both
 * back.
 */
import { View, type ViewStyle } from 'react-native'
import { add, format, type Time } from '@/api/helpers/time'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { useTheme } from '../theme/ThemeContext'
import { StepButton } from './PeriodHeader'

type MonthSwitchProps = {
  month: Time
  onChange: (month: Date) => void
  /** Makes a button of the title, behind which more opens. */
  onTitlePress?: () => void
  /**
   * Turns the arrow beside the title upside down and tells screen readers the same. The arrow is
   * there only with onTitlePress.
   */
  isExpanded?: boolean
}

/** The name of a month between the ways to the one before and the one after. */
export function MonthSwitch({ month, onChange, onTitlePress, isExpanded }: MonthSwitchProps) {
  const { colors } = useTheme()
  const step = (count: number) => onChange(add(month, count, 'months'))
  // The capital letter makes JSX treat the variable as a component. Without a handler the title is
  // a plain View with the role of a header, so it isn't announced as a button that does nothing.
  const Title = onTitlePress ? Touchable : View
  return (
    <View style={styles.row}>
      <StepButton step={-1} iconSize={24} onPress={step} />
      <Title
        accessibilityRole={onTitlePress ? 'button' : 'header'}
        aria-expanded={isExpanded}
        onPress={onTitlePress}
        style={styles.title}
      >
        <Text
          accessibilityLiveRegion="polite"
          size="size5"
          weight="bold"
          color="default"
          text={format(month, 'MMMM YYYY')}
        />
        {onTitlePress ? (
          <LineIcon
            name="chevron-down"
            size={18}
            color={colors.palettes.gray5}
            style={isExpanded && { transform: [{ rotate: '180deg' }] }}
          />
        ) : null}
      </Title>
      <StepButton step={1} iconSize={24} onPress={step} />
    </View>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingVertical: 6 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 4 },
} satisfies Record<string, ViewStyle>
