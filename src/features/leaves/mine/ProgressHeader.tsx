import type { ComponentProps } from 'react'
import { ScrollView, View, type ViewStyle } from 'react-native'
import type { HolidayAllocation } from '@/api/holidays'
import { useT } from '@/i18n'
import { ListEmptyComponent } from '@/ui'
import { QuotaRing } from '../QuotaRing'

type ProgressHeaderProps = {
  data?: readonly HolidayAllocation[]
  /** Where they come from. */
  query: ComponentProps<typeof ListEmptyComponent>['query']
}

/** How much leave the talent has taken, kind by kind. */
export function ProgressHeader({ data = [], query }: ProgressHeaderProps) {
  const t = useT()
  if (!data.length) {
    return (
      <View style={styles.place}>
        <ListEmptyComponent text={t('brv_label_no_leave_quotas_are_defined')} query={query} />
      </View>
    )
  }
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.place}
      contentContainerStyle={styles.content}
    >
      {data.map((allocation, index) => (
        <QuotaRing
          key={allocation.holiday_type?.id ?? index}
          allocation={allocation}
          size={80}
          thickness={3}
          textProps={{ size: 'size5', color: 'primary' }}
          infinitySize="size2"
          captionProps={{ weight: 'medium' }}
          style={styles.ring}
        />
      ))}
    </ScrollView>
  )
}

const styles = {
  place: { flexGrow: 0, minHeight: 120, marginTop: 10 },
  content: { flexGrow: 1, justifyContent: 'center', paddingBottom: 12 },
  // As wide as a ring with its margins: long names take several lines, and push no ring away.
  ring: { width: 110, paddingHorizontal: 4 },
} satisfies Record<string, ViewStyle>
