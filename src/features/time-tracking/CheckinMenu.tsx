/*
 * Shows a start and an end time as two fields in one box, each with a date picker. The times
 * belong to the caller as text; a field turns its text into a moment on the given day for the
 * picker, and turns the choice back into text. Whether the end is picked together with its day
 * depends on lateEnd, which only the end field receives.
 */
import type { ComponentProps, ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { format, now, withTime, type Time } from '@/api/helpers/time'
import { DatePicker, FieldError, globalStyles, LineIcon, Text, theme, useLargeTexts, type FieldMessages } from '@/ui'
import { timeOn } from './rules'

type CheckinMenuProps = {
  /** The day on which the times lie, "YYYY-MM-DD". */
  day: string
  /** "HH:mm", or with its day, which is named where it is another one; or empty. */
  startTime: string
  endTime: string
  /**
   * Without a setter, a choice in the picker is dropped.
   */
  setStartTime?: (time: string) => void
  setEndTime?: (time: string) => void
  startLabel: string
  endLabel: string
  /** Where the end is asked for with its day: when it is expected. */
  lateEnd?: Time
  errors?: { start?: FieldMessages; end?: FieldMessages }
  /** Stands at the right. */
  iconComponent?: ReactNode
  /** The times can be read alone. */
  disabled?: boolean
}

/** From one time of day to another. */
export function CheckinMenu(props: CheckinMenuProps) {
  const { day, startTime, endTime, lateEnd, errors = {}, iconComponent, disabled = false } = props
  const isLarge = useLargeTexts()
  // With large texts the fields stand one below the other, and the line between them turns from
  // upright to level.
  const common = { day, disabled, containerStyle: isLarge && globalStyles.flex0 }
  return (
    <View style={[styles.box, disabled && styles.disabled]}>
      <View style={isLarge ? globalStyles.flex1 : styles.beside}>
        <TimeField
          {...common}
          label={props.startLabel}
          time={startTime}
          error={errors.start}
          onChange={props.setStartTime}
        />
        <View style={isLarge ? styles.ruleBelow : styles.rule} />
        <TimeField
          {...common}
          label={props.endLabel}
          time={endTime}
          lateEnd={lateEnd}
          error={errors.end}
          onChange={props.setEndTime}
        />
      </View>
      {iconComponent}
    </View>
  )
}

type TimeFieldProps = {
  day: string
  label: string
  time: string
  /**
   * Its presence makes the field pick day and time: the choice is reported as "YYYY-MM-DD HH:mm"
   * instead of "HH:mm", and the space in it later tells the field that the day is included. While
   * no time is set, the picker also starts from it.
   */
  lateEnd?: Time
  /**
   * Takes the place of the time, so it is seen only while that is empty.
   */
  error?: FieldMessages
  disabled: boolean
  containerStyle: ComponentProps<typeof DatePicker>['containerStyle']
  onChange?: (time: string) => void
}

/**
 * What remains in field, disabled and containerStyle, goes on to DatePicker unchanged.
 */
function TimeField({ day, label, time, lateEnd, error, onChange, ...field }: TimeFieldProps) {
  // Text with a space already has its day and is kept; "22:00" gets the day put before it; empty
  // text stays empty, so that the picker's date falls back to lateEnd or the present time.
  const moment = time.includes(' ') ? time : time && `${day} ${time}`
  const shown = timeOn(day, moment)
  return (
    <DatePicker
      accessibilityLabel={[label, shown].filter(Boolean).join(', ')}
      mode={lateEnd ? 'datetime' : 'time'}
      date={moment || (lateEnd ?? withTime(day, now()))}
      {...field}
      onChange={(chosen) => onChange?.(format(chosen, lateEnd ? 'YYYY-MM-DD HH:mm' : 'HH:mm'))}
      style={styles.field}
    >
      <View style={styles.texts}>
        <Text size="size6" weight="semibold" color="light2" numberOfLines={1} text={label} />
        {time ? <Text size="size5" weight="semibold" color="default" text={shown} /> : <FieldError error={error} />}
      </View>
      {field.disabled ? null : <LineIcon name="chevron-down" size={18} color={theme.colors.palettes.gray3} />}
    </DatePicker>
  )
}

const { palettes, border, background } = theme.colors

const styles = {
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: palettes.white,
    borderWidth: 1,
    borderColor: border.default,
    borderRadius: 7,
  },
  disabled: { backgroundColor: background.dark },
  beside: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  rule: { width: 1, height: 56, backgroundColor: border.default },
  ruleBelow: { height: 1, backgroundColor: border.default },
  field: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: 12, paddingVertical: 6 },
  texts: { flex: 1, gap: 2 },
} satisfies Record<string, ViewStyle>
