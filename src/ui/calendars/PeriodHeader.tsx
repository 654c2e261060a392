/*
 * Draws one row: the title with its optional icon on the left, an optional "Today" link and two
 * arrows on the right. It keeps no period itself. A press calls `onToday` or `onStep`, and the row
 * changes once the caller hands in another `title`. Both arrows are one component, which takes its
 * label, its icon and the number it reports from the sign of `step`.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Link, type LinkProps } from '../controls/Link'
import { Text, type TextProps } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { useTheme } from '../theme/ThemeContext'

type PeriodHeaderProps = {
  title: string
  /**
   * Spread over the default size, weight and colour, so it can replace them. The text comes after
   * the spread, so `title` wins over a `text` in here.
   */
  titleProps?: TextProps
  /** Stands behind the title. */
  icon?: ReactNode
  /** Without it there is no "Today". */
  onToday?: () => void
  /**
   * May change the look and the role of "Today", but not its text or its press, which are set
   * after the spread.
   */
  todayProps?: LinkProps
  /** Leads one week or month back (-1) or forward (1). */
  onStep: (step: -1 | 1) => void
  /**
   * Left out, it reaches the arrows as undefined, and their own default of 22 applies.
   */
  iconSize?: number
  style?: StyleProp<ViewStyle>
}

/** Above a calendar: which week or month it shows, and the way to others. */
export function PeriodHeader(props: PeriodHeaderProps) {
  const { title, titleProps, icon, onToday, todayProps, onStep, iconSize, style } = props
  const t = useT()
  return (
    <View style={[styles.row, style]}>
      <View style={styles.title}>
        {/* Who changes the period hears the new one. */}
        <Text
          accessibilityLiveRegion="polite"
          size="size5"
          weight="semibold"
          color="default"
          {...titleProps}
          text={title}
        />
        {icon}
      </View>
      <View style={styles.controls}>
        {onToday ? (
          <Link
            accessibilityRole="button"
            size="size7"
            weight="semibold"
            {...todayProps}
            text={t('brv_label_today')}
            onPress={onToday}
          />
        ) : null}
        <View style={styles.steps}>
          <StepButton step={-1} iconSize={iconSize} onPress={onStep} />
          <StepButton step={1} iconSize={iconSize} onPress={onStep} />
        </View>
      </View>
    </View>
  )
}

type StepButtonProps = { step: -1 | 1; iconSize?: number; onPress: (step: -1 | 1) => void }

/**
 * With an icon of 22 and a padding of 5 the button is 32 wide and high. The hit slop adds 12 above
 * and below but 4 at the sides, since the two arrows stand next to each other without a gap.
 */
export function StepButton({ step, iconSize = 22, onPress }: StepButtonProps) {
  const t = useT()
  const { colors } = useTheme()
  return (
    <Touchable
      accessibilityLabel={t(step < 0 ? 'brv_label_previous' : 'brv_label_next')}
      hitSlop={{ top: 12, bottom: 12, left: 4, right: 4 }}
      onPress={() => onPress(step)}
      style={styles.step}
    >
      <LineIcon name={step < 0 ? 'chevron-left' : 'chevron-right'} size={iconSize} color={colors.palettes.gray5} />
    </Touchable>
  )
}

/**
 * `flexShrink` on the title makes a long one give way, while the controls beside it keep their
 * width.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
  controls: { flexDirection: 'row', alignItems: 'center' },
  steps: { flexDirection: 'row', paddingLeft: 10 },
  step: { padding: 5 },
} satisfies Record<string, TextStyle>
