/*
 * Shows leave allocations as a sideways scrolling row of rings, one per allocation. With none to
 * show, an empty state takes their place and gets the query the data came from.
 */
import type { ComponentProps } from 'react'
import { Dimensions, FlatList, View, type ViewStyle } from 'react-native'
import type { HolidayAllocation } from '@/api/holidays'
import { useT } from '@/i18n'
import { globalStyles, ListEmptyComponent } from '@/ui'
import { QuotaRing } from '../QuotaRing'

/**
 * Measured once, when the module loads: a window 330 wide gives each ring 100.
 */
const WIDTH = Dimensions.get('window').width / 3.3

type ProgressHeaderProps = {
  /**
   * May be undefined, which the list treats like an empty one.
   */
  data?: readonly HolidayAllocation[]
  /** Where they come from. */
  query: ComponentProps<typeof ListEmptyComponent>['query']
}

/** How much leave the talent has taken, beside the request that is decided on. */
export function ProgressHeader({ data, query }: ProgressHeaderProps) {
  const t = useT()
  // An allocation without a leave type is keyed by its position, so that it still has a key.
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      data={data}
      keyExtractor={({ holiday_type }, index) => String(holiday_type?.id ?? index)}
      renderItem={({ item }) => (
        <QuotaRing
          allocation={item}
          size={70}
          thickness={4}
          textProps={{ size: 'size6', color: 'default' }}
          infinitySize="size3"
          captionProps={{ numberOfLines: 1 }}
          style={styles.ring}
        />
      )}
      ListEmptyComponent={
        <View style={globalStyles.flex1}>
          <ListEmptyComponent text={t('brv_label_no_leave_quotas_are_defined')} query={query} />
        </View>
      }
      contentContainerStyle={globalStyles.flexGrow1}
    />
  )
}

const styles = { ring: { width: WIDTH, paddingHorizontal: 4 } } satisfies Record<string, ViewStyle>
