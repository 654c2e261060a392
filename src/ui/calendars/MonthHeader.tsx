import type { StyleProp, ViewStyle } from 'react-native'
import { add, format, now, startOf, type Time } from '@/api/helpers/time'
import type { LinkProps } from '../controls/Link'
import type { TextProps } from '../controls/Text'
import { PeriodHeader } from './PeriodHeader'

type MonthHeaderProps = {
  date: Time
  /** Gets the last day of the month before, the first one of the month after, or the present moment. */
  onChangeDate: (date: Date) => void
  titleProps?: TextProps
  todayProps?: LinkProps
  style?: StyleProp<ViewStyle>
}

/** "March 2026" with "Today" and the ways to the months beside it. */
export function MonthHeader({ date, onChangeDate, titleProps, ...rest }: MonthHeaderProps) {
  const step = (direction: -1 | 1) =>
    onChangeDate(
      direction < 0 ? add(date, -Number(format(date, 'D')), 'days') : startOf(add(date, 1, 'months'), 'month'),
    )
  return (
    <PeriodHeader
      title={format(date, 'MMMM YYYY')}
      titleProps={{ color: 'light2', ...titleProps }}
      onToday={() => onChangeDate(now())}
      onStep={step}
      {...rest}
    />
  )
}
