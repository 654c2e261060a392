/*
 * Joins a selected date to a header with a title, a button for today and steps back and forth. The
 * date lives in `useSelectedDate`; each choice goes through `select`, and `onChange` gets the
 * period around the date, not the date itself. The narrower callbacks tell in addition which
 * control was used.
 */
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
  const { selected, select } = useSelectedDate(mode, props.date, (date) => onChange?.(periodOf(date, mode)))

  const selectToday = () => {
    select(now())
    props.onToday?.()
  }
  const step = (direction: -1 | 1) => {
    // The length of a step depends on the mode; the direction is -1 for back and 1 for forward.
    const next = stepFrom(selected, mode, direction)
    select(next)
    const report = direction < 0 ? props.onPrevDate : props.onNextDate
    // `selected` is still the date of this render, so the callback gets the old date and the new
    // one even though `select` has run.
    report?.(selected, next)
  }

  return (
    <PeriodHeader
      title={titleOf(selected, mode, showStartYear)}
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
