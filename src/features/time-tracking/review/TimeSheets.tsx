/*
 * Lists talents with a search field above and a service filter in the header. Both are state of
 * the page and go into useTalentsWithTime, whose result fills the list, so a change to either asks
 * for other talents. The export button in the header opens a sheet that is mounted at the end of
 * the page.
 */
import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, useState } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, GROWTH, ListPage, QueryList, Search, Text, TextGrowth, useHeaderRight, useSheet } from '@/ui'
import { TimeSheetExceModal } from '../export/TimeSheetExceModal'
import { HeaderButtons } from '../HeaderButtons'
import { useTalentsWithTime } from '../useTalentsWithTime'
import { ServiceFilters, type ServiceChoice } from './ServiceFilters'
import { TimeSheetsItem } from './TimeSheetsItem'

/** The talents of the department, whose time waits for a review. */
export function TimeSheets() {
  const navigation = useNavigation()
  const exporting = useSheet()
  const [searchText, setSearchText] = useState('')
  const [service, setService] = useState<ServiceChoice>('all')
  // 'all' exists for the picker alone; the query gets undefined instead, which means no service to
  // filter by.
  const query = useTalentsWithTime({ searchText, service_id: service === 'all' ? undefined : service })

  // Set before the screen is painted, so that no other header flashes up first. Title gets its
  // texts itself, which is why navigation is the sole dependency.
  useLayoutEffect(() => navigation.setOptions({ headerLeft: () => <Title /> }), [navigation])
  useHeaderRight(
    <HeaderButtons onExport={() => exporting.open()}>
      <ServiceFilters selected={service} onValueChange={setService} />
    </HeaderButtons>,
  )

  return (
    <ListPage>
      <View style={globalStyles.paddingHorizontal16}>
        <Search inputProps={{ value: searchText, onChangeText: setSearchText }} />
      </View>
      <QueryList
        query={query}
        data={query.data?.list}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <TimeSheetsItem talent={item} />}
      />
      <TimeSheetExceModal reference={exporting.reference} defaultExportAll />
    </ListPage>
  )
}

function Title() {
  const t = useT()
  return (
    <TextGrowth value={GROWTH.none}>
      <View style={globalStyles.paddingLeft16}>
        <Text accessibilityRole="header" size="size5" weight="bold" color="blue5" text={t('brv_label_timesheet')} />
        <Text size="size7" color="light2" text={t('brv_label_select_talent_to_view_timesheet')} />
      </View>
    </TextGrowth>
  )
}
