/*
 * Lays out the form for one shift: booking, day, times or hours, breaks, projects, tags and
 * description. All values and handlers come from the `entry` object that the caller obtained from
 * `useTimeEntry`, and the smaller parts below receive that same object. Nothing is held in local
 * state, so each keystroke goes through a handler and comes back as a new value.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { dayOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  DatePicker,
  FloatingTextInput,
  globalStyles,
  LineIcon,
  SearchablePicker,
  SheetContent,
  Text,
  theme,
  Touchable,
  type FieldMessages,
} from '@/ui'
import { BookingPicker } from '../BookingPicker'
import { CheckinMenu } from '../CheckinMenu'
import { DifferenceNote } from '../DifferenceNote'
import { TimeSheetBreaks } from './TimeSheetBreaks'
import type { TimeEntryForm } from './useTimeEntry'

type PartProps = { entry: TimeEntryForm }

/** The shift that is recorded. `children` stand above it. */
export function WorkForm({ entry, children }: PartProps & { children: ReactNode }) {
  const t = useT()
  // `states.isEdit` switches three things together: the bin in the header, its handler and the
  // title of the button. For a new entry the icon is an empty fragment and the handler undefined,
  // so there is nothing to press.
  const { states, memos, eventHandlers } = entry
  // `mode` picks the fields: 'mode3' asks for a number of hours, the others for two times, and
  // 'mode1' differs from the rest only in their labels. `mark` is added to the tags just for
  // display, after those in `form.tags`: with 'Travel' chosen and the mark 'Overtime' the field
  // shows both, while the form still holds 'Travel' alone. It also brings up the note about the
  // difference.
  const { form, mode, mark, errors, isBreakAllowed } = states
  return (
    <SheetContent
      headerRightTitle={t('brv_label_delete')}
      headerRightIcon={
        states.isEdit ? <MaterialIcons name="delete-outline" size={26} color={theme.colors.palettes.red3} /> : <></>
      }
      onHeaderRightPress={states.isEdit ? eventHandlers.remove : undefined}
      showBottomButton
      bottomButtonTitle={t(states.isEdit ? 'brv_label_save_changes' : 'brv_label_add_time_entry')}
      // Without the bookings an entry would be sent that belongs to none.
      loading={memos.choice.query.isLoading || states.isChanging}
      onBottomButtonPress={eventHandlers.save}
    >
      {children}
      <BookingPicker
        {...memos.choice}
        selected={memos.choice.shift?.key}
        disabled={memos.choice.isLocked}
        onValueChange={eventHandlers.chooseShift}
      />
      <DateField entry={entry} />
      {mode === 'mode3' ? (
        <FloatingTextInput
          label={t('brv_label_c_hours')}
          inputMode="decimal"
          value={form.hours}
          error={errors.hours}
          onChangeText={eventHandlers.changeHours}
        />
      ) : (
        <CheckinMenu
          day={states.date}
          lateEnd={states.lateEnd}
          startLabel={t(mode === 'mode1' ? 'brv_label_check_in' : 'brv_label_work_start')}
          endLabel={t(mode === 'mode1' ? 'brv_label_check_out' : 'brv_label_work_end')}
          startTime={states.checkIn}
          endTime={states.checkOut}
          setStartTime={(checkIn) => eventHandlers.change({ checkIn })}
          setEndTime={(checkOut) => eventHandlers.change({ checkOut })}
          errors={{ start: errors.check_in_time, end: errors.check_out_time }}
        />
      )}
      {mark ? <DifferenceNote /> : null}
      {isBreakAllowed ? <Breaks entry={entry} /> : null}
      <LabelsField
        label="brv_label_projects"
        options={memos.projects}
        selected={form.projects}
        error={errors.projects}
        onToggle={(label) => eventHandlers.toggleLabel('projects', label)}
      />
      <LabelsField
        label="brv_label_tags"
        options={memos.tags}
        selected={mark ? [...form.tags, mark] : form.tags}
        error={errors.tags}
        onToggle={(label) => eventHandlers.toggleLabel('tags', label)}
      />
      <FloatingTextInput
        multiline
        numberOfLines={3}
        label={t('brv_label_description')}
        value={form.description}
        error={errors.description}
        onChangeText={eventHandlers.changeDescription}
        inputContainerStyle={styles.description}
      />
    </SheetContent>
  )
}

/**
 * The whole row is the button of the date picker, with the label on the left and the chosen day on
 * the right.
 */
function DateField({ entry }: PartProps) {
  const t = useT()
  // A fixed day disables the picker and darkens its box. Otherwise the chosen moment is cut to its
  // day by `dayOf` before it reaches `chooseDay`, so no time of day gets into the form's date.
  const { date, isDayFixed } = entry.states
  return (
    <DatePicker
      mode="date"
      accessibilityLabel={`${t('brv_label_date')}, ${date}`}
      date={date}
      disabled={isDayFixed}
      onChange={(chosen) => entry.eventHandlers.chooseDay(dayOf(chosen))}
      containerStyle={globalStyles.flex0}
      style={[styles.date, isDayFixed && globalStyles.bgDark]}
    >
      <Text size="size5" weight="semibold" color="light2" text={t('brv_label_date')} style={globalStyles.flex1} />
      <Text size="size5" weight="semibold" color="default" text={date} />
    </DatePicker>
  )
}

/**
 * Lists the breaks in the order of the form, with a button below that adds one more.
 */
function Breaks({ entry }: PartProps) {
  const t = useT()
  // `wrongBreaks` is matched to `form.breaks` by position, so both must keep the same order and no
  // break may be left out of the errors.
  const { form, date, wrongBreaks } = entry.states
  // Breaks have no id here: the index names the one to change or remove and serves as React key,
  // too. After a removal the later ones move up by one, which works as long as the rows take their
  // times from the form.
  const { addBreak, changeBreak, removeBreak } = entry.eventHandlers
  // True for a single break without any time, which is then shown without a bin, since removing it
  // would change nothing. Once it has a start of 12:00, or a second row exists, each row can be
  // removed.
  const isEmpty = form.breaks.length === 1 && !form.breaks.some(({ from, to }) => from || to)
  return (
    <View style={styles.breaks}>
      {form.breaks.map((pause, index) => (
        <TimeSheetBreaks
          key={index}
          pause={pause}
          day={date}
          error={wrongBreaks[index]}
          onChange={(changes) => changeBreak(index, changes)}
          onRemove={isEmpty ? undefined : () => removeBreak(index)}
        />
      ))}
      <Touchable onPress={addBreak} style={styles.add}>
        <LineIcon name="add" size={20} color={theme.colors.palettes.blue3} />
        <Text size="size6" weight="semibold" color="blue3" text={t('Add more break')} />
      </Touchable>
    </View>
  )
}

/**
 * What isn't named in the component below is passed on to the picker as it is.
 */
type LabelsFieldProps = {
  /** A key. */
  label: string
  options: { value: string; label: string }[]
  selected: string[]
  error?: FieldMessages
  onToggle: (label: string) => void
}

/**
 * The key is used twice: translated for the field, untranslated for `headerTitle`. The spread
 * stands first, so the settings written after it win over anything in `picker`. `onToggle` gets
 * one label at a time, and the owner of the list adds it or takes it out.
 */
function LabelsField({ label, onToggle, ...picker }: LabelsFieldProps) {
  const t = useT()
  return (
    <SearchablePicker
      {...picker}
      label={t(label)}
      headerTitle={label}
      multiselect
      showAllLabels
      closeOnSelection
      showSelectedIcon
      listItemStyle={globalStyles.justifyFlexStart}
      onValueChange={onToggle}
    />
  )
}

/**
 * The shared styles are spread in at module level, so they must be loaded before this module is.
 */
const styles = {
  date: { ...globalStyles.fieldBox, ...globalStyles.rowAlignCenter },
  breaks: { gap: 8 },
  add: { ...globalStyles.rowAlignCenter, alignSelf: 'flex-start', gap: 6, paddingVertical: 6 },
  description: { height: 110 },
} satisfies Record<string, ViewStyle>
