import type { StyleProp, ViewStyle } from 'react-native'
import { now, type Time } from '@/api/helpers/time'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { periodOf, stepFrom, titleOf, type Period, type PeriodMode } from './period'
import { PeriodHeader } from './PeriodHeader'
import { useSelectedDate } from './useSelectedDate'

type Step = (from: Date, to: Date) => void

type CalendarHeaderProps = {
  mode?: PeriodMode
  /** Hears the period at first and whenever the user or `date` sets one. */
  onChange?: (period: Period) => void
  onToday?: () => void
  onPrevDate?: Step
  onNextDate?: Step
  showStartYear?: boolean
  containerStyle?: StyleProp<ViewStyle>
  date?: Time
}

/** The range header for screens that draw their own calendar. */
export function CalendarHeader({
  mode = 'week',
  onChange,
  showStartYear,
  containerStyle,
  ...props
}: CalendarHeaderProps) {
  const themed = useThemedStyles(headerStyles)
  const [date, select] = useSelectedDate(props.date, (selected) => onChange?.(periodOf(selected, mode)))

  const selectToday = () => {
    select(now())
    props.onToday?.()
  }
  const step = (direction: -1 | 1) => {
    const next = stepFrom(date, mode, direction)
    select(next)
    const report = direction < 0 ? props.onPrevDate : props.onNextDate
    report?.(date, next)
  }

  return (
    <PeriodHeader
      title={titleOf(date, mode, showStartYear)}
      onToday={selectToday}
      onStep={step}
      style={[themed.header, containerStyle]}
    />
  )
}

export const headerStyles = ({ colors }: Theme) =>
  ({
    header: {
      paddingVertical: 16,
      paddingLeft: 16,
      paddingRight: 10,
      backgroundColor: colors.background.default,
    },
  }) satisfies Record<string, ViewStyle>
