/*
 * Renders the form for one suggested slot: date, start and end, kind and place. It keeps no copy
 * of the slot; the parent passes the draft in and gets a whole new draft back through onChange.
 * The date field builds that draft with onDay, since a new day can empty the times, while the
 * other fields send partial changes that are merged over the current slot. Missing values are
 * marked only once isChecked is set, but a reversed span shows at once.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useRef } from 'react'
import { View, type ViewStyle } from 'react-native'
import { dayOf, format, isBefore, now, withTime, type Time } from '@/api/helpers/time'
import { useT } from '@/i18n'
import {
  AddressInput,
  BringIntoSight,
  Card,
  DatePicker,
  FieldError,
  Input,
  Text,
  theme,
  Touchable,
  type DatePickerHandle,
} from '@/ui'
import { isReversed, isTimed, onDay, type SlotDraft } from './rules'
import { ScheduleAppearance } from './ScheduleAppearance'

type InterviewScheduleItemProps = {
  slot: SlotDraft
  /** Stands above it, after the word "Slot". */
  number?: number
  /** The latest moment that can be chosen. */
  minDate: Time
  onChange: (slot: SlotDraft) => void
  onDelete?: () => void
}

/** Asks for one time for an interview, and where it takes place. */
export function InterviewScheduleItem({ slot, number, minDate, onChange, onDelete }: InterviewScheduleItemProps) {
  const t = useT()
  // Without a number this would read "undefined", but it is used only inside the header, which is
  // left out then.
  const title = `${t('brv_label_slot')} ${number}`
  // Each call starts from the slot of this render, so changes that belong together must go in one
  // call, as the kind and the emptied place do below.
  const change = (changes: Partial<SlotDraft>) => onChange({ ...slot, ...changes })
  // PlaceField is keyed by the kind, so choosing another one mounts a fresh field. The old place
  // is emptied in the same change, since an address is no use as a phone number or a link.
  return (
    <View style={styles.column}>
      {number ? (
        <View style={styles.header}>
          <Text accessibilityRole="header" size="size6" weight="bold" color="default" text={title} />
          {onDelete ? (
            <Touchable accessibilityLabel={`${t('brv_label_delete')} ${title}`} onPress={onDelete}>
              <MaterialIcons name="delete-outline" size={22} color={theme.colors.palettes.red3} />
            </Touchable>
          ) : null}
        </View>
      ) : null}
      <Card.CardWrapper>
        <Card.CardItem style={styles.moment}>
          <DateField slot={slot} minDate={minDate} onChange={onChange} />
          <TimeField slot={slot} minDate={minDate} onChange={change} />
        </Card.CardItem>
        <Card.CardItem isLastItem style={styles.place}>
          <ScheduleAppearance
            selected={slot.appearance}
            onSelect={(appearance) => change({ appearance, appearance_option: '' })}
          />
          <PlaceField key={slot.appearance} slot={slot} onChange={change} />
        </Card.CardItem>
      </Card.CardWrapper>
      <MomentError slot={slot} minDate={minDate} />
    </View>
  )
}

/** The first shift has begun: interviews come before it. */
const isTooLate = (minDate: Time) => isBefore(minDate, now())

/**
 * Shows one error at most, in order of weight: no time is left for an interview, the end isn't
 * after the start, the day is missing, a time is missing. A checked slot with a day and 07:30 but
 * no end names the time; without a day it names the date, even if times are missing too.
 */
function MomentError({ slot, minDate }: Pick<InterviewScheduleItemProps, 'slot' | 'minDate'>) {
  const t = useT()
  if (isTooLate(minDate)) return <FieldError error={t('brv_label_no_time_for_interview')} />
  // Stays falsy until the slot is checked, and again once day, start and end are all there; the &&
  // below then passes on no message.
  const missing = slot.isChecked && !isTimed(slot) && t(slot.day ? 'brv_label_time' : 'brv_label_date')
  return (
    <FieldError
      error={
        isReversed(slot)
          ? t('brv_label_end_time_lesser_start_time')
          : missing && t('the_field_is_required', { attribute: missing })
      }
    />
  )
}

/**
 * The default suits fields that change a part of the slot. DateField asks for a whole SlotDraft
 * instead, because onDay returns one.
 */
type FieldProps<Change = Partial<SlotDraft>> = { slot: SlotDraft; minDate: Time; onChange: (change: Change) => void }

/**
 * The picked day goes through onDay, which empties times outside the span from now to minDate.
 * With a booking that starts at 08:00, moving a slot of 07:30 to 09:45 to that very day keeps the
 * start and empties the end.
 */
function DateField({ slot, minDate, onChange }: FieldProps<SlotDraft>) {
  const t = useT()
  const label = t('brv_label_date')
  return (
    <DatePicker
      mode="date"
      disabled={isTooLate(minDate)}
      accessibilityLabel={`${label} ${slot.day}`}
      date={slot.day || null}
      minimumDate={now()}
      maximumDate={minDate}
      onChange={(date) => onChange(onDay(slot, dayOf(date), now(), minDate))}
      style={styles.field}
    >
      <FieldValue label={label} value={slot.day} isMissing={Boolean(slot.isChecked && !slot.day)} />
    </DatePicker>
  )
}

/** Android opens no second clock while the first one is closing. */
const CLOSING = 300

/** Asks for the start, then for the end. */
function TimeField({ slot, minDate, onChange }: FieldProps) {
  const t = useT()
  const endPicker = useRef<DatePickerHandle>(null)
  const { day, from, to, isChecked } = slot
  // The pickers need a full moment to stand on, so an empty day or time is replaced by the present
  // one. This sets only where the clock opens; the draft stays empty until something is picked.
  const on = (time: string) => withTime(day || now(), time || now())
  // On a day that isn't chosen yet any time may do.
  const limits = day ? { minimumDate: now(), maximumDate: minDate } : {}
  const label = t('brv_label_time')
  // One half can be missing: a start of 07:30 alone reads "07:30 - ". The value is blank only when
  // both are empty.
  const value = from || to ? `${from} - ${to}` : ''
  // Only the first picker shows a field; the second has no content and is opened through its ref
  // after a start is picked. Its minimumDate must come after the spread limits to replace theirs
  // with the chosen start.
  return (
    <View style={styles.time}>
      <DatePicker
        mode="time"
        title={t('brv_label_start_time')}
        disabled={isTooLate(minDate)}
        accessibilityLabel={`${label} ${value}`}
        date={on(from)}
        {...limits}
        onChange={(date) => {
          // Sent before the end clock opens: once the parent has rendered the new start, that
          // clock takes it as its minimum and merges the end over it.
          onChange({ from: format(date, 'HH:mm') })
          // The picker may be gone when the delay is over, for instance after the sheet has
          // closed, so the call is optional.
          setTimeout(() => endPicker.current?.open(), CLOSING)
        }}
        style={styles.field}
      >
        <FieldValue label={label} value={value} isMissing={Boolean(isChecked && !(from && to))} />
      </DatePicker>
      <DatePicker
        reference={endPicker}
        mode="time"
        title={t('brv_label_end_time')}
        date={on(to)}
        {...limits}
        minimumDate={from ? on(from) : limits.minimumDate}
        onChange={(date) => onChange({ to: format(date, 'HH:mm') })}
        containerStyle={styles.unseen}
      />
    </View>
  )
}

const FieldValue = ({ label, value, isMissing }: { label: string; value: string; isMissing: boolean }) => (
  <>
    <Text size="size7" weight="semibold" color={isMissing ? 'error' : 'light2'} text={label} />
    <Text size="size6" weight="semibold" color="default" text={value} />
  </>
)

type PlaceInput = { label: string; inputMode: 'tel' | 'url' }

/**
 * Kinds that take a plain input. One without an entry, such as "In person", gets the address field
 * in PlaceField.
 */
const INPUTS: Readonly<Record<string, PlaceInput>> = {
  Phone: { label: 'brv_label_phone_number', inputMode: 'tel' },
  Video: { label: 'brv_label_video_link', inputMode: 'url' },
}

function PlaceField({ slot, onChange }: Pick<FieldProps, 'slot' | 'onChange'>) {
  const t = useT()
  const { appearance, appearance_option: value, isChecked } = slot
  // Blanks alone count as missing, by the same test that isComplete uses.
  const isMissing = Boolean(isChecked && !value.trim())
  const change = (appearance_option: string) => onChange({ appearance_option })
  const input = INPUTS[appearance]
  // Typed text is passed on as it is, and picking a suggestion replaces it with the formatted
  // address.
  if (!input) {
    return (
      <BringIntoSight when={isMissing}>
        <AddressInput
          label={t('brv_label_location')}
          placeholder={t('brv_label_search_address')}
          value={value}
          error={isMissing && t('brv_label_address_required')}
          onChangeText={change}
          onPick={(_, place) => change(place.formatted_address)}
        />
      </BringIntoSight>
    )
  }
  const { label, inputMode } = input
  return (
    <Input
      label={t(label)}
      inputMode={inputMode}
      value={value}
      onChangeText={change}
      error={isMissing && t('the_field_is_required', { attribute: t(label) })}
      labelTextStyle={isMissing && { color: theme.colors.text.error }}
    />
  )
}

const styles = {
  column: { gap: 8 },
  header: { flexDirection: 'row', justifyContent: 'space-between' },
  moment: { flexDirection: 'row', gap: 8 },
  time: { flex: 1 },
  field: { minHeight: 44, gap: 4 },
  unseen: { flex: 0 },
  place: { gap: 12 },
} satisfies Record<string, ViewStyle>
