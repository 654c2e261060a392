/*
 * Draws one row of a leave request: weekday, date and times, the shifts of that day, a reason and
 * a status badge. The content is built once and then wrapped either in a plain view or in a
 * checkbox, as `showCheckbox` says. The row keeps no selection of its own: `selected` comes in,
 * and a press goes out through `onSelect`.
 */
import { View, type ViewStyle } from 'react-native'
import { format, patternOfTimes } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Checkbox, globalStyles, Text } from '@/ui'
import type { DayStatus, LeaveDay } from './days'
import { StatusBadge } from './StatusBadge'

type LeaveItemProps = {
  item: LeaveDay
  status?: DayStatus
  disabled?: boolean
  selected?: boolean
  /**
   * Gets the day, not the new state of the box, so the caller has to work out whether to add or
   * remove it.
   */
  onSelect?: (item: LeaveDay) => void
  showCheckbox?: boolean
  /** What the talent should have worked that day. */
  shifts?: string[]
  /** Why it was refused. */
  reason?: string
  /** The first and the last row close the card that all of them make up. */
  isFistItem?: boolean
  isLastItem?: boolean
}

/** One day of leave, with what has become of it. */
export function LeaveItem(props: LeaveItemProps) {
  const t = useT()
  const { item, status, disabled = false, selected = false, onSelect, showCheckbox = true, shifts = [], reason } = props
  // A row without a status can be changed.
  const isReadOnly = status?.isReadOnly ?? false
  const weekday = format(item.start_date, 'dddd')
  // The pattern depends on both moments, so the end may be written differently from the start.
  const end = format(item.end_date, patternOfTimes(item.start_date, item.end_date))
  const times = `${format(item.start_date, 'HH:mm')} - ${end}`
  const day = format(item.start_date, 'MMM DD,YYYY')
  const rowStyle = [styles.row, props.isFistItem && styles.first, props.isLastItem && styles.last]
  const content = (
    <>
      <View style={[globalStyles.flex1, !showCheckbox && globalStyles.paddingLeft8]}>
        <Text size="size5" weight="semibold" color="default" text={weekday} />
        <Text size="size7" weight="semibold" color="light" text={`${day} @ ${times}`} />
        {shifts.map((shift) => (
          <Text key={shift} size="size7" weight="semibold" color="default" text={shift} />
        ))}
        {reason ? <Text size="size7" color="default" text={`${t('brv_label_reason')}: ${reason}`} /> : null}
      </View>
      {status ? <StatusBadge label={status.label} color={status.color} /> : null}
    </>
  )
  if (!showCheckbox) return <View style={rowStyle}>{content}</View>
  // A read-only day shows as ticked whatever `selected` says, and a disabled one as unticked even
  // if it is selected. Where both hold, read-only wins.
  return (
    <Checkbox
      accessibilityLabel={`${weekday}, ${day}`}
      size={20}
      value={isReadOnly || (!disabled && selected)}
      disabled={disabled || isReadOnly}
      onValueChange={() => onSelect?.(item)}
      style={rowStyle}
    >
      {content}
    </Checkbox>
  )
}

/**
 * Each row draws the sides of the card; `first` and `last` add the top and the bottom with the
 * round corners. A single day needs both flags to look closed.
 */
const styles = {
  row: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.bgWhite,
    ...globalStyles.borderLeft1,
    ...globalStyles.borderRight1,
    gap: 12,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  first: { ...globalStyles.borderTop1, borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  last: { ...globalStyles.borderBottom1, borderBottomLeftRadius: 8, borderBottomRightRadius: 8 },
} satisfies Record<string, ViewStyle>
