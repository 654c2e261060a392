/*
 * Shows one time sheet as a column of labelled rows: the work time with its menu, then project,
 * tags, description, breaks and the length worked. The times come from `timesOf` and the length
 * from `lengthText`, so the component itself calculates nothing but which of the texts to show. It
 * keeps no state: edit and remove go straight back to the caller through `onEdit` and `onRemove`.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import { hoursText } from '@/api/helpers/hours'
import { formatTimeWithTotalHours } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { DetailRow, DetailValue, globalStyles, PopupMenu, SmallSpinner, theme, Touchable } from '@/ui'
import type { WorkEvent } from '../events'
import { useIsChanging } from '../useTimesheet'
import { lengthText, timesOf } from '../views/texts'

type EntryFactsProps = { event: WorkEvent; onEdit: () => unknown; onRemove: () => unknown }

/** What a time sheet says, row by row. */
export function EntryFacts({ event, onEdit, onRemove }: EntryFactsProps) {
  const t = useT()
  // Of `projects` just the first is shown, whereas all tags are joined with commas. Each break row
  // is keyed by its stored id and is worked out against `date`.
  const { date, hours, projects, tags, description, time_sheet_breaks } = event
  const { start, end } = timesOf(event)
  // While this is true a spinner stands in for the menu, so neither edit nor removal can be
  // started from here a second time.
  const isChanging = useIsChanging(event.id)
  // Used only where start or end is missing; a complete pair such as 08:00 and 16:00 wins over it.
  // Missing or zero hours become two dashes.
  const recorded = hours ? hoursText(hours, t) : '--'
  // The handler compares only with 'edit_timesheet' and treats each other id as removal. Another
  // option added here would therefore remove the time sheet unless the handler is extended along
  // with it.
  const menu = [
    { id: 'edit_timesheet', title: t('brv_label_edit_timesheet') },
    { id: 'delete_timesheet', title: t('brv_label_remove_timesheet') },
  ]
  return (
    <>
      <DetailRow
        label={t('brv_label_work')}
        renderValue={
          <View style={globalStyles.rowSpaceBetween}>
            <DetailValue text={start && end ? `${start} - ${end}` : recorded} />
            {isChanging ? (
              <SmallSpinner />
            ) : (
              <PopupMenu options={menu} onPressView={(id) => (id === 'edit_timesheet' ? onEdit() : onRemove())}>
                <Touchable accessibilityLabel={t('brv_label_options')}>
                  <MaterialIcons name="more-vert" size={22} color={theme.colors.text.default} />
                </Touchable>
              </PopupMenu>
            )}
          </View>
        }
      />
      <DetailRow label={t('brv_label_projects')} value={projects?.[0]} capitalize={false} />
      <DetailRow label={t('brv_label_tags')} value={tags?.join(', ')} capitalize={false} />
      <DetailRow label={t('brv_label_description')} value={description} capitalize={false} />
      {time_sheet_breaks?.map(({ id, from, to }) => (
        <DetailRow
          key={id}
          label={t('brv_label_break')}
          value={formatTimeWithTotalHours(from, to, date).formatted || '--'}
        />
      ))}
      <View style={[globalStyles.itemSeperator, styles.line]} />
      <DetailRow label={t('brv_label_working_hours')} value={lengthText(event, t)} capitalize={false} />
    </>
  )
}

const styles = { line: { marginTop: 12, marginBottom: 4 } } satisfies Record<string, ViewStyle>
