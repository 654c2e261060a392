/*
 * Lists the times in which a talent can't work, either the active or the historic ones. A press on
 * a row opens the sheet with that time, the round button opens it without one, and the sheet takes
 * the missing time as a wish for a new one.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { format } from '@/api/helpers/time'
import type { UnavailableTime } from '@/api/unavailableTimes'
import { useT } from '@/i18n'
import { FloatingCircleButton, globalStyles, QueryList, TabOptions, Text, theme, Touchable, useSheet } from '@/ui'
import { DetailsForm } from './DetailsForm'

/**
 * The values go into the filter of the query as they are. `as const` keeps them as 0 and 1, which
 * is what the state accepts.
 */
const LISTS = [
  { value: 0, label: 'Active' },
  { value: 1, label: 'Historic' },
] as const

/** The tab "Unavailability": when a talent can't work, apart from leave. */
export function TabUnavialableTimes({ id }: { id: number }) {
  const [historic, setHistoric] = useState<0 | 1>(0)
  // The choice between the lists is part of the filter, so switching asks for the other list;
  // nothing is sorted out here.
  const query = queries.unavailableTimes.useFetchUnavailableTimes({ filter: { talent_id: id, historic } })
  // `item` is the pressed time, or undefined after the round button.
  const form = useSheet<UnavailableTime | undefined>()
  return (
    <View style={globalStyles.flex1}>
      <QueryList
        query={query}
        data={query.data?.list}
        keyExtractor={(time) => String(time.id)}
        renderItem={({ item }) => <TimeRow time={item} onPress={form.open} />}
        ListHeaderComponent={
          <View style={styles.lists}>
            <TabOptions options={LISTS} selectedItem={historic} setSelectedItem={setHistoric} />
          </View>
        }
        contentContainerStyle={styles.list}
      />
      <FloatingCircleButton onPressEvent={() => form.open()} />
      <DetailsForm reference={form.reference} talentId={id} selectedDetails={form.item} />
    </View>
  )
}

/**
 * Hands the whole time to `onPress`, since the sheet fills its fields from it without reading it
 * again.
 */
function TimeRow({ time, onPress }: { time: UnavailableTime; onPress: (time: UnavailableTime) => void }) {
  const t = useT()
  // Leaves out the hours. A time from 08:00 to 12:00 on one day shows the same date twice; the
  // hours are seen in the sheet.
  const day = (date: string) => format(date, 'DD MMM, YYYY')
  return (
    <Touchable hitSlop={0} onPress={() => onPress(time)} style={styles.row}>
      <Ionicons aria-hidden name="calendar-clear-outline" size={28} color={theme.colors.palettes.blue3} />
      <View>
        <Text {...LINE} text={`${t('brv_label_from')} ${day(time.unavailable_from_date)}`} />
        <Text {...LINE} text={`${t('brv_label_to')} ${day(time.unavailable_to_date)}`} />
      </View>
    </Touchable>
  )
}

/**
 * Shared by both lines so that they look alike; `as const` keeps the exact names instead of plain
 * strings.
 */
const LINE = { size: 'size6', weight: 'semibold', color: 'default' } as const

const styles = {
  lists: { padding: 16 },
  // The last row can be scrolled clear of the button.
  list: { paddingBottom: 96 },
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
} satisfies Record<string, ViewStyle>
