/*
 * Lists shifts in a column, cut to the first few until the user asks for the rest. The verdict on
 * a shift decides its form: a checkbox, or a mark whose press explains in a toast why it can't be
 * had. Ticks are not kept here: `checked` comes in with the shift and a press is only reported, so
 * the caller has to hand in new timeslots.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState, type ReactNode } from 'react'
import { View, type TextStyle } from 'react-native'
import { format, isOnSeveralDays } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { Checkbox, globalStyles, Text, theme, Touchable } from '@/ui'
import { ShowMoreButton } from './ShowMoreButton'
import type { OfferedTimeslot } from './timeslots'

type OnChange = (timeslot: OfferedTimeslot, checked: boolean) => void

type ParsedTimeslotsProps = {
  timeslots: readonly OfferedTimeslot[]
  /** Without it the ticks stay as they are. */
  onChangeTimeslots?: OnChange
  /** Shows the first ones, and the others when asked to. */
  isCut?: boolean
}

const FIRST = 5
const MOMENT = 'MMM DD,YYYY @ HH:mm'

/** A proposal's shifts, to be ticked where that is possible. */
export function ParsedTimeslots({ timeslots, onChangeTimeslots, isCut = true }: ParsedTimeslotsProps) {
  const [isOpen, setIsOpen] = useState(false)
  // Five shifts are shown whole and without a button; six show five and the button.
  const canBeCut = isCut && timeslots.length > FIRST
  return (
    <View style={styles.list}>
      {timeslots.slice(0, canBeCut && !isOpen ? FIRST : undefined).map((timeslot) => (
        <Timeslot key={timeslot.id} timeslot={timeslot} onChange={onChangeTimeslots} />
      ))}
      {canBeCut ? <ShowMoreButton isOpen={isOpen} onChange={setIsOpen} /> : null}
    </View>
  )
}

function Timeslot({ timeslot, onChange }: { timeslot: OfferedTimeslot; onChange?: OnChange }) {
  const t = useT()
  const { verdict, checked, reason, start, end, blocked, hasConflict } = timeslot
  // The end repeats the date only when the shift spans several days; otherwise it is the hour
  // alone, as in "@ 09:00-17:00".
  const text = `${format(start, MOMENT)}-${format(end, isOnSeveralDays(start, end) ? MOMENT : 'HH:mm')}`
  // A hired shift stays locked even when `onChange` is given. This return also narrows the type:
  // below it, `verdict` can only be a key of `MARKS`, so a new verdict needs a mark there or a
  // place in this condition.
  if (verdict === 'open' || verdict === 'hired') {
    return (
      <Checkbox
        value={checked}
        label={text}
        disabled={verdict === 'hired' || !onChange}
        checkedColor={verdict === 'hired' ? green3 : blue3}
        hitSlop={0}
        onValueChange={(isTicked) => onChange?.(timeslot, isTicked)}
        style={styles.row}
      />
    )
  }
  // Reached only when there is a reason, and for a blocked shift only when it also has a conflict.
  const explain = () => showToast({ type: 'error', text1: t('brv_label_timeslots'), text2: reason })
  return (
    <Touchable disabled={!reason || (blocked && !hasConflict)} hitSlop={0} onPress={explain} style={styles.row}>
      {MARKS[verdict]}
      <Text size="size6" color="default" text={text} style={styles.text} />
    </Touchable>
  )
}

/**
 * The component above reads these at render, after the module has run, so they may stand below it.
 * Among themselves the order counts: `MARKS` calls `alert` and reads the colours at once.
 */
const { green3, blue3, gray3, yellow3 } = theme.colors.palettes
const alert = (color: string) => <Ionicons name="alert-circle" size={20} color={color} />

const MARKS: Record<Exclude<OfferedTimeslot['verdict'], 'open' | 'hired'>, ReactNode> = {
  blocked: <MaterialIcons name="block-flipped" size={20} color={theme.colors.text.error} />,
  withdrawn: alert(yellow3),
  unavailable: alert(gray3),
  taken: alert(gray3),
}

const styles = {
  // The first text stands in line with the label beside it.
  list: { gap: 4, marginTop: -4 },
  row: { ...globalStyles.rowAlignCenter, minHeight: 28 },
  text: { flexShrink: 1, marginLeft: 8 },
} satisfies Record<string, TextStyle>
