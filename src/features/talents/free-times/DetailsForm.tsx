/*
 * A sheet in which a time when a talent can't work is entered, changed or deleted. The outer
 * component is just the frame; the fields are rendered inside of it and get its `close`, which
 * `useDetailsForm` calls once a request has succeeded. Without a selected time the same fields
 * make a new one, and there is nothing to delete.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { UnavailableTime } from '@/api/unavailableTimes'
import { MomentField } from '@/features/leaves'
import { useT } from '@/i18n'
import { Dropdown, FloatingTextInput, globalStyles, SheetContent, SheetModal, theme, type SheetModalProps } from '@/ui'
import { useDetailsForm } from './useDetailsForm'

type DetailsFormProps = Pick<SheetModalProps, 'reference'> & {
  talentId: number
  /** The time to edit; without one, a new one is made. */
  selectedDetails?: UnavailableTime
}

/**
 * Sets the title of the bottom button, while the inner form decides what a press does and when it
 * is disabled, since it alone knows the draft.
 */
export function DetailsForm({ reference, ...form }: DetailsFormProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="75%"
      headerTitle={t('brv_label_unavailable_time')}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_save_changes')}
      render={(close) => <Form {...form} close={close} />}
    />
  )
}

/**
 * A component of its own because the hook needs `close`, which is available only within `render`.
 */
function Form(props: Omit<DetailsFormProps, 'reference'> & { close: () => void }) {
  const t = useT()
  const { states, memos, eventHandlers } = useDetailsForm(props)
  // For a new time `from` and `to` are null until they are picked, and the button for saving stays
  // disabled until both are there. `from` is also the earliest date passed to the field for the
  // end; as long as it is empty, today takes its place.
  const { description, unavailable_for, department_id, from, to } = states.form
  // `remove` is handed to the header just for a selected time, together with the icon.
  const { change, save, remove } = eventHandlers
  return (
    <SheetContent
      headerRightTitle={t('brv_label_delete')}
      headerRightIcon={
        props.selectedDetails ? (
          <Ionicons
            accessibilityLabel={t('brv_label_delete')}
            name="trash-outline"
            size={22}
            color={theme.colors.palettes.red3}
          />
        ) : (
          <></>
        )
      }
      onHeaderRightPress={props.selectedDetails && remove}
      disabledBottomButton={!from || !to}
      loading={states.isRemoving}
      onBottomButtonPress={save}
      childrenContentContainerStyle={FIELDS}
    >
      <FloatingTextInput
        wrapperStyle={globalStyles.marginBottom0}
        label={t('description')}
        value={description}
        onChangeText={(text) => change({ description: text })}
      />
      <FloatingTextInput
        wrapperStyle={globalStyles.marginBottom0}
        label={t('brv_label_unavailable_for')}
        value={unavailable_for}
        onChangeText={(text) => change({ unavailable_for: text })}
      />
      <Dropdown
        label="Department"
        options={memos.departments}
        selected={department_id}
        onValueChange={(id) => change({ department_id: id })}
      />
      <MomentField
        label={t('brv_label_start_date_and_time')}
        pattern={PATTERN}
        part="start"
        date={from}
        minimumDate={states.today}
        onChange={(date) => change({ from: date })}
      />
      <MomentField
        label={t('brv_label_end_date_and_time')}
        pattern={PATTERN}
        part="end"
        date={to}
        minimumDate={from ?? states.today}
        onChange={(date) => change({ to: date })}
      />
    </SheetContent>
  )
}

/**
 * The brackets keep "at" as a word: "2027-03-10 at 08:30". This is for display alone; what is sent
 * has a format of its own.
 */
const PATTERN = 'YYYY-MM-DD [at] HH:mm'
const FIELDS = { gap: 8, paddingTop: 8, paddingBottom: 24 }
