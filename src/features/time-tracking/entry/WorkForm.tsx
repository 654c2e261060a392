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
import { BookinglistItem } from '../BookinglistItem'
import { CheckinMenu } from '../CheckinMenu'
import { TimeSheetBreaks } from './TimeSheetBreaks'
import type { TimeEntryForm } from './useTimeEntry'

type PartProps = { entry: TimeEntryForm }

/** The shift that is recorded. `children` stand above it. */
export function WorkForm({ entry, children }: PartProps & { children: ReactNode }) {
  const t = useT()
  const { states, memos, eventHandlers } = entry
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
      loading={memos.choice.isLoading}
      onBottomButtonPress={eventHandlers.save}
    >
      {children}
      <BookingField entry={entry} />
      <DateField entry={entry} />
      {mode === 'mode3' ? (
        <FloatingTextInput
          label={t('brv_label_c_hours')}
          inputMode="decimal"
          value={form.hours}
          error={form.hours ? null : errors.hours}
          onChangeText={(hours) => eventHandlers.update({ hours })}
        />
      ) : (
        <CheckinMenu
          day={form.date}
          isNight={states.isNight}
          startLabel={t(mode === 'mode1' ? 'brv_label_check_in' : 'brv_label_work_start')}
          endLabel={t(mode === 'mode1' ? 'brv_label_check_out' : 'brv_label_work_end')}
          startTime={form.checkIn}
          endTime={form.checkOut}
          setStartTime={(checkIn) => eventHandlers.update({ checkIn })}
          setEndTime={(checkOut) => eventHandlers.update({ checkOut })}
          errors={{ start: errors.check_in_time, end: errors.check_out_time }}
        />
      )}
      {mark ? (
        <Text
          size="size6"
          weight="semibold"
          color="red3"
          text={t('brv_timesheet_and_booking_duration_difference_note')}
        />
      ) : null}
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
        onChangeText={(description) => eventHandlers.update({ description })}
        inputContainerStyle={styles.description}
      />
    </SheetContent>
  )
}

function BookingField({ entry }: PartProps) {
  const t = useT()
  const { choice } = entry.memos
  const { booking_id } = entry.states.form
  const placeholder = choice.options.length
    ? 'brv_label_please_select_booking'
    : 'brv_label_no_booking_assigned_on_this_date'
  return (
    <SearchablePicker
      label={t('brv_label_booking')}
      headerTitle="brv_label_bookings"
      placeholder={t(choice.isLoading ? 'brv_label_loading' : placeholder)}
      options={choice.options}
      selected={booking_id}
      disabled={choice.isLocked}
      query={choice.query}
      onEndReached={() => choice.query.hasNextPage && choice.query.fetchNextPage()}
      renderListItem={({ item }, sheetRef) => (
        <BookinglistItem
          item={item}
          selected={booking_id}
          sheetRef={sheetRef}
          onValueChange={entry.eventHandlers.chooseBooking}
        />
      )}
    />
  )
}

function DateField({ entry }: PartProps) {
  const t = useT()
  const { form, isEdit } = entry.states
  const { booking } = entry.memos.choice
  const isLocked = isEdit && Boolean(form.booking_id)
  return (
    <DatePicker
      mode="date"
      accessibilityLabel={`${t('brv_label_date')}, ${form.date}`}
      date={form.date}
      minimumDate={booking?.start_date}
      maximumDate={booking?.end_date}
      disabled={isLocked}
      onChange={(date) => entry.eventHandlers.update({ date: dayOf(date) })}
      containerStyle={globalStyles.flex0}
      style={[styles.date, isLocked && globalStyles.bgDark]}
    >
      <Text size="size5" weight="semibold" color="light2" text={t('brv_label_date')} style={globalStyles.flex1} />
      <Text size="size5" weight="semibold" color="default" text={form.date} />
    </DatePicker>
  )
}

function Breaks({ entry }: PartProps) {
  const t = useT()
  const { form, isNight } = entry.states
  const { addBreak, changeBreak, removeBreak } = entry.eventHandlers
  const isEmpty = form.breaks.length === 1 && !form.breaks.some(({ from, to }) => from || to)
  return (
    <View style={styles.breaks}>
      {form.breaks.map((pause, index) => (
        <TimeSheetBreaks
          key={index}
          pause={pause}
          day={form.date}
          isNight={isNight}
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

type LabelsFieldProps = {
  /** A key. */
  label: string
  options: { value: string; label: string }[]
  selected: string[]
  error?: FieldMessages
  onToggle: (label: string) => void
}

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
      onValueChange={onToggle}
    />
  )
}

const { palettes, border } = theme.colors

const styles = {
  date: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: 12,
    backgroundColor: palettes.white,
    borderWidth: 1,
    borderColor: border.default,
    borderRadius: 7,
  },
  breaks: { gap: 8 },
  add: { ...globalStyles.rowAlignCenter, alignSelf: 'flex-start', gap: 6, paddingVertical: 6 },
  description: { height: 110 },
} satisfies Record<string, ViewStyle>
