/*
 * Asks by one of two ways, chosen by whether the platform offers `askForDate`. With it, a
 * component that draws nothing opens the phone's picker from an effect; without it, a sheet holds
 * a draft date until "Confirm". Both build their settings with `choiceOf` and clamp the answer to
 * its limits before `onConfirm`. Neither closes itself: the caller has to set `isOpen` to false
 * when it hears `onConfirm` or `onCancel`.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { STOCKHOLM, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { askForDate, DateWheels } from '@/platform/datePicker'
import type { AskForDate, DateChoice } from '@/platform/datePicker.shared'
import { Link } from '../controls/Link'
import { Text } from '../controls/Text'
import { Layer } from '../overlay/Layer'
import { BottomPanel } from '../sheets/BottomPanel'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { clamp, followDay, limitsOf, startFrom, type TimeOn } from './choice'
import { DateFields } from './DateFields'

export type PickerOptions = Pick<DateChoice, 'title' | 'display' | 'is24Hour' | 'locale'> & {
  minimumDate?: Time
  maximumDate?: Time
  /** Lets the time go with the day until it is set. */
  timeOn?: TimeOn
  /** Colour over what lies beneath, where the picker stands in a sheet. */
  veil?: string
}

type PickerDialogProps = PickerOptions & {
  isOpen: boolean
  mode: DateChoice['mode']
  /** Where it opens; now, without one. */
  date?: Time
  /**
   * Gets a date already clamped to the limits.
   */
  onConfirm: (date: Date) => void
  /**
   * Also called when the phone's picker answers with null, and when the sheet is swiped down or
   * given up.
   */
  onCancel: () => void
}

/** Asks for a date, a time or both: in the phone's own picker, or in the app's where there is none. */
export const PickerDialog = (props: PickerDialogProps) =>
  askForDate ? <PlatformDialog {...props} ask={askForDate} /> : <PickerSheet {...props} />

/**
 * The one place where defaults are set, so that both pickers start from the same settings. The
 * time zone is Stockholm's, whatever zone the phone is in.
 */
function choiceOf({
  mode,
  title,
  date,
  minimumDate,
  maximumDate,
  timeOn,
  display,
  is24Hour = true,
  locale = 'en_GB',
}: PickerDialogProps) {
  const limits = limitsOf(minimumDate, maximumDate)
  // Undefined without `timeOn`; the panel then falls back to the date just picked.
  const follow = timeOn && ((next: Date, before: Date) => followDay(timeOn, next, before))
  const value = startFrom(date, limits)
  return { ...limits, mode, title, value, follow, display, is24Hour, locale, timeZone: STOCKHOLM }
}

function PlatformDialog({ ask, ...props }: PickerDialogProps & { ask: AskForDate }) {
  const { isOpen, onConfirm, onCancel } = props
  // An effect event reads the props of the latest render without being a dependency. A new `date`
  // or callback while the picker is open therefore doesn't run the effect again, which would ask a
  // second time.
  const getChoice = useEffectEvent(() => choiceOf(props))
  const answer = useEffectEvent((date: Date | null) => (date ? onConfirm(date) : onCancel()))

  // What `ask` returns becomes the effect's cleanup, so React runs it when `isOpen` turns false or
  // the component unmounts.
  useEffect(() => {
    if (!isOpen) return
    // Taken once per opening: the answer is clamped to the limits that the picker was opened with,
    // even if the props have changed since. A null answer skips the clamp and leads to `onCancel`.
    const choice = getChoice()
    // Its clock knows no limits.
    return ask(choice, (date) => answer(date && clamp(date, choice)))
  }, [isOpen, ask])

  return null
}

function PickerSheet(props: PickerDialogProps) {
  const { isOpen, onCancel, veil, title } = props
  const t = useT()
  return (
    <Layer isOpen={isOpen} onClose={onCancel} veil={veil}>
      <BottomPanel
        isShown={isOpen}
        onSwipeDown={onCancel}
        onGiveUp={onCancel}
        label={title ?? t('brv_label_select_date')}
      >
        <PickerPanel {...props} />
      </BottomPanel>
    </Layer>
  )
}

function PickerPanel(props: PickerDialogProps) {
  const t = useT()
  const themed = useThemedStyles(styles)
  // Worked out at mount and then kept, so a render of the parent can't move the limits or the
  // starting value under a half-made choice. The callbacks are still read from the current props.
  const [choice] = useState(() => choiceOf(props))
  /** Null while what is typed can't be taken. */
  const [date, setDate] = useState<Date | null>(choice.value)
  // The check for null is needed besides the disabled link, because the typed fields call this too
  // through `onSubmit`.
  const confirm = () => date && props.onConfirm(clamp(date, choice))
  return (
    <View style={themed.panel}>
      <View style={themed.header}>
        <Link accessibilityRole="button" size="size5" text={t('brv_label_cancel')} onPress={props.onCancel} />
        {DateWheels && props.title ? <Text size="size5" weight="bold" color="default" text={props.title} /> : null}
        <Link
          accessibilityRole="button"
          size="size5"
          weight="bold"
          disabled={!date}
          text={t('brv_label_confirm')}
          style={!date && themed.disabled}
          onPress={confirm}
        />
      </View>
      {DateWheels ? (
        <DateWheels
          {...choice}
          value={date ?? choice.value}
          onChange={(next) => setDate(choice.follow?.(next, date ?? choice.value) ?? next)}
        />
      ) : (
        <DateFields choice={choice} onChange={setDate} onSubmit={confirm} />
      )}
    </View>
  )
}

const styles = ({ colors }: Theme) =>
  ({
    panel: { width: '100%', maxWidth: 420, alignSelf: 'center', paddingBottom: 24 },
    header: { flexDirection: 'row', justifyContent: 'space-between', padding: 16 },
    disabled: { color: colors.palettes.gray3 },
  }) satisfies Record<string, ViewStyle & { color?: string }>
