import { useNavigation } from '@react-navigation/native'
import { useLayoutEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { queries } from '@/api'
import { useT } from '@/i18n'
import { globalStyles, QueryList, Search, Text, useHeaderRight, useSettled, type SheetReference } from '@/ui'
import { TimeSheetExceModal } from '../export/TimeSheetExceModal'
import { HeaderButtons } from '../HeaderButtons'
import { ServiceFilters, type ServiceChoice } from './ServiceFilters'
import { TimeSheetsItem } from './TimeSheetsItem'

/** The list is asked for once the user has stopped typing for so many milliseconds. */
const PAUSE = 1000

/** The talents of the department, whose time waits for a review. */
export function TimeSheets() {
  const navigation = useNavigation()
  const exportSheet = useRef<SheetReference>(null)
  const [searchText, setSearchText] = useState('')
  const [service, setService] = useState<ServiceChoice>('all')
  const search = useSettled(searchText, PAUSE)
  const query = queries.users.useFetchInternalPool({
    filter: service === 'all' ? {} : { service_id: service },
    queryParams: { search, inclusions: RELATIONS, extraParams: { includeCount: 'departments' } },
  })

  useLayoutEffect(() => navigation.setOptions({ headerLeft: () => <Title /> }), [navigation])
  useHeaderRight(
    <HeaderButtons onExport={() => exportSheet.current?.open()}>
      <ServiceFilters selected={service} onValueChange={setService} />
    </HeaderButtons>,
  )

  return (
    <View style={globalStyles.container}>
      <View style={globalStyles.paddingHorizontal16}>
        <Search inputProps={{ value: searchText, onChangeText: setSearchText }} />
      </View>
      <QueryList
        query={query}
        data={query.data?.list}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <TimeSheetsItem talent={item} />}
      />
      <TimeSheetExceModal reference={exportSheet} defaultExportAll />
    </View>
  )
}

const RELATIONS = [
  'services',
  'talent_rating',
  'talent.user_addresses',
  'talent.user_contact_numbers',
  'talentTimeSheets',
]

function Title() {
  const t = useT()
  return (
    <View style={globalStyles.paddingLeft16}>
      <Text accessibilityRole="header" size="size5" weight="bold" color="blue5" text={t('brv_label_timesheet')} />
      <Text size="size7" color="light2" text={t('brv_label_select_talent_to_view_timesheet')} />
    </View>
  )
}
