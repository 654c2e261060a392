/*
 * Shows the start and end time of one shift in a sheet and lets them be edited where onSave is
 * given. Edits gather in local form state and reach the caller only through the save button.
 * Without onSave the fields are disabled, and the bin, the checkbox and the save button are left
 * out.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { useFormState } from '@/api/helpers/filledIn'
import { dayOf, format, patternOfTimes, withTime } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Checkbox, globalStyles, SheetContent, theme, Touchable } from '@/ui'
import { toStamp, type Shift } from '../form'
import { TimeField } from '../schedule/TimeField'

type ShiftSheetProps = {
  shift: Shift
  /**
   * Held by the caller: the checkbox reports through onChangeForAll, and onSave gets the shift
   * alone.
   */
  isForAll: boolean
  onChangeForAll: (isForAll: boolean) => void
  /**
   * Gets the shift as it was passed in, without the edits made in the sheet.
   */
  onCancel: (shift: Shift) => unknown
  /** Without it the times can only be looked at. */
  onSave?: (shift: Shift) => unknown
}

/** The times of day of one shift. */
export function ShiftSheet({ shift, isForAll, onChangeForAll, onCancel, onSave }: ShiftSheetProps) {
  const t = useT()
  const [edited, setEdited] = useFormState(shift)
  // Merged into what was edited so far, so that a new end keeps a start chosen just before.
  const change = (changes: Partial<Shift>) => setEdited({ ...edited, ...changes })
  const day = format(shift.start_date, 'ddd DD')
  // Taken from the given shift, not the edited one, so the pattern doesn't change while times are
  // being picked.
  const pattern = patternOfTimes(shift.start_date, shift.end_date)
  // A picked time is put on the shift's own start or end day, so only the time of day changes. An
  // end of 02:00 for a shift from 08:00 to 16:00 therefore lies before its start, which is how
  // isOverMidnight recognises a night.
  return (
    <SheetContent
      headerTitle={`${t(onSave ? 'brv_label_edit_shift' : 'brv_label_shift')} - ${day}`}
      headerRightIcon={
        onSave ? (
          <Touchable accessibilityLabel={t('brv_label_cancel_timeslot')} onPress={() => onCancel(shift)}>
            <Ionicons name="trash-outline" size={22} color={theme.colors.palettes.red3} />
          </Touchable>
        ) : (
          <></>
        )
      }
      showBottomButton={Boolean(onSave)}
      bottomButtonTitle={t('brv_label_save')}
      onBottomButtonPress={() => onSave?.(edited)}
    >
      <View style={styles.content}>
        <View style={globalStyles.row}>
          <TimeField
            label={t('brv_label_start_time')}
            mode="time"
            pattern={pattern}
            date={edited.start_date}
            disabled={!onSave}
            onChange={(time) => change({ start_date: toStamp(withTime(shift.start_date, time)) })}
          />
          <View style={styles.gap} />
          <TimeField
            label={t('brv_label_end_time')}
            mode="time"
            pattern={pattern}
            date={edited.end_date}
            disabled={!onSave}
            onChange={(time) => change({ end_date: toStamp(withTime(dayOf(shift.end_date), time)) })}
          />
        </View>
        {onSave ? (
          <Checkbox
            value={isForAll}
            onValueChange={onChangeForAll}
            label={t('brv_label_apply_changes_to_all_shifts')}
          />
        ) : null}
      </View>
    </SheetContent>
  )
}

const styles = {
  content: { gap: 16, paddingHorizontal: 16, paddingTop: 8 },
  gap: { width: 12 },
} satisfies Record<string, ViewStyle>
