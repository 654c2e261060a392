/*
 * Fetches the services and offers them in a searchable picker behind a filter icon, which shows as
 * on for anything but 'all'. The choice itself lives in the parent, which passes it in and gets
 * each new one back.
 */
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { useT } from '@/i18n'
import { FilterIcon, globalStyles, SearchablePicker } from '@/ui'

export type ServiceChoice = 'all' | number

type ServiceFiltersProps = { selected: ServiceChoice; onValueChange: (service: ServiceChoice) => void }

/** A button that asks which service the talents shall offer. */
export function ServiceFilters({ selected, onValueChange }: ServiceFiltersProps) {
  const t = useT()
  const query = queries.services.useFetchServicesList({ all: true }, READ_OFTEN)
  // Until the list has arrived, 'all' is the one option.
  const services = query.data?.list.map(({ id, name }) => ({ value: id, label: name })) ?? []
  // An empty choice is dropped before it reaches the parent, so the way back to everyone is the
  // 'all' option.
  return (
    <View style={styles.button}>
      <SearchablePicker
        renderBaseComponent={<FilterIcon isOn={selected !== 'all'} />}
        headerTitle="brv_label_filter_by"
        options={[{ value: 'all' as ServiceChoice, label: t('brv_label_all_talents') }, ...services]}
        query={query}
        selected={selected}
        onValueChange={(service) => service && onValueChange(service)}
        showSelectedIcon
        showUnSelectedIcon={false}
        renderItemSeperator
        listItemStyle={globalStyles.justifyFlexStart}
      />
    </View>
  )
}

const styles = { button: { width: 28 } } satisfies Record<string, ViewStyle>
