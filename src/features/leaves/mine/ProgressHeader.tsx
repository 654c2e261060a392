import { ScrollView, View, type ViewStyle } from 'react-native'
import type { HolidayAllocation } from '@/api/holidays'
import { useT } from '@/i18n'
import { Text } from '@/ui'
import { QuotaRing } from '../QuotaRing'

/** How much leave the talent has taken, kind by kind. */
export function ProgressHeader({ data = [] }: { data?: readonly HolidayAllocation[] }) {
  const t = useT()
  if (!data.length) {
    return (
      <View style={styles.empty}>
        <Text size="size5" weight="bold" color="default" text={t('brv_label_no_leave_quotas_are_defined')} />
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
      {data.map((allocation) => (
        <QuotaRing
          key={allocation.holiday_type.id}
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
  empty: { alignItems: 'center', padding: 16 },
  place: { flexGrow: 0, minHeight: 120, marginTop: 10 },
  content: { flexGrow: 1, justifyContent: 'center', paddingBottom: 12 },
  ring: { marginHorizontal: 15 },
} satisfies Record<string, ViewStyle>
