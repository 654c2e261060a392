/*
 * Shows a modal with a start and an end date above one calendar that serves both. Pressing a field
 * makes it the edited one, and a day pressed in the calendar then replaces that date alone. The
 * header button and the note only tell that this is an example.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { dayOf, now, withTime } from '@/api/helpers/time'
import { ExampleNote, globalStyles, IOSStyleModal, Page, tellExample } from '@/ui'
import { MomentField } from '../MomentField'
import { RangePicker } from '../RangePicker'

const FIELDS = [
  { name: 'start', label: 'Start date' },
  { name: 'end', label: 'End date' },
] as const

type ExportScheduleProps = { show: boolean; onClose: () => void }

/** Asks from when to when. Nothing is exported yet. */
export function ExportSchedule({ show, onClose }: ExportScheduleProps) {
  // The function form reads the clock on the first render only, so later renders don't compute new
  // defaults.
  const [dates, setDates] = useState(() => ({ start: now(), end: now() }))
  const [edited, setEdited] = useState<'start' | 'end'>('start')
  // The calendar gets a range of one day, the edited date. It is also keyed by the field's name,
  // so switching fields mounts it afresh instead of carrying its inner state over.
  const day = dayOf(dates[edited])
  return (
    <IOSStyleModal
      show={show}
      onClose={onClose}
      title="Export Schedule"
      contentHeight={0.65}
      rightHeader="Export"
      onPressRightHeader={tellExample}
    >
      <ExampleNote />
      <Page style={globalStyles.bgWhite} contentContainerStyle={globalStyles.gap12}>
        <View style={styles.box}>
          {FIELDS.map(({ name, label }) => (
            <MomentField
              key={name}
              label={label}
              mode="date"
              date={dates[name]}
              isActive={name === edited}
              onPress={() => setEdited(name)}
              onReset={() => setDates({ ...dates, [name]: now() })}
            />
          ))}
        </View>
        <RangePicker
          key={edited}
          range={{ startDate: day, endDate: day }}
          onDayPress={(pressed) => setDates({ ...dates, [edited]: withTime(pressed, dates[edited]) })}
        />
      </Page>
    </IOSStyleModal>
  )
}

const styles = {
  box: { ...globalStyles.border1, flexDirection: 'row', borderRadius: 8 },
} satisfies Record<string, ViewStyle>
