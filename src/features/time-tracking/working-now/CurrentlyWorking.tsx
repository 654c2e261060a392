/*
 * Lists the department's talents with their progress of today, and filters them by name. One query
 * brings time sheets, bookings and leave; workingRows merges them into rows, which the search then
 * narrows. The same query goes to QueryList next to the rows.
 */
import { useState } from 'react'
import { View, type TextStyle } from 'react-native'
import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { now } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Avatar, globalStyles, ListPage, QueryList, Search, Text, theme } from '@/ui'
import { workingRows, type WorkingRow } from './rules'

/** Who of the department works today. */
export function CurrentlyWorking() {
  const [searchText, setSearchText] = useState('')
  const working = queries.users.useFetchWorkingTalents({}, READ_OFTEN)
  const { timesheets, bookings, holidayRequests } = working
  // The time is read anew on each render, so a break that begins or ends shows with the next
  // render, not by itself.
  const rows = workingRows({ time_sheets: timesheets, bookings, holiday_requests: holidayRequests }, now())
  // Upper and lower case don't matter, and any part of the name will do: "nn" finds "Anna". A
  // search of blanks alone never gets here and shows all rows.
  const isFound = ({ name }: WorkingRow) => name.toLowerCase().includes(searchText.toLowerCase())
  return (
    <ListPage>
      <View style={globalStyles.paddingHorizontal16}>
        <Search inputProps={{ value: searchText, onChangeText: setSearchText }} />
      </View>
      <QueryList
        query={working}
        data={searchText.trim() ? rows.filter(isFound) : rows}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <WorkingTalent {...item} />}
      />
    </ListPage>
  )
}

/**
 * Counted in characters, before the dots: a name of 22 stays whole, one of 23 is cut to 22 and
 * gets "...".
 */
const LONGEST_NAME = 22

/**
 * start and title may each be a key or a finished text. Both go through t, which gives back what
 * it doesn't know, so "08:00" stays as it is. An empty color leaves the dot transparent but in its
 * place, and the title in its default color.
 */
function WorkingTalent({ name, avatar, color, start, end, title, no }: WorkingRow) {
  const t = useT()
  const shownName = name.length > LONGEST_NAME ? `${name.slice(0, LONGEST_NAME)}...` : name
  return (
    <View style={styles.row}>
      <Avatar avatarUrl={avatar} />
      <View style={globalStyles.flex1}>
        <View style={[globalStyles.rowAlignCenter, globalStyles.gap6]}>
          <Text
            size="size6"
            weight="semibold"
            color="default"
            numberOfLines={1}
            text={shownName}
            style={globalStyles.flex1}
          />
          <View style={[styles.dot, { backgroundColor: color || 'transparent' }]} />
          <Text size="size7" color="default" text={t(title, { no })} style={color ? { color } : null} />
        </View>
        <Text size="size7" color="light2" text={`${t(start)} -- ${end ?? '--'}`} />
      </View>
    </View>
  )
}

const styles = {
  row: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.borderBottom1,
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    backgroundColor: theme.colors.palettes.white,
  },
  dot: { width: 6, height: 6, borderRadius: 3 },
} satisfies Record<string, TextStyle>
