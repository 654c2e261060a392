import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { ListEmptyComponent, Text, theme } from '@/ui'

/** Stands in an empty list of requests for bookings. */
export function NoRequests({ query }: Pick<ComponentProps<typeof ListEmptyComponent>, 'query'>) {
  const t = useT()
  return (
    <ListEmptyComponent query={query}>
      <View style={styles.box}>
        <Ionicons name="file-tray-outline" size={80} color={theme.colors.palettes.blue2} aria-hidden />
        <Text
          size="size5"
          weight="bold"
          color="blue5"
          align="center"
          text={t('brv_blank_talent_potential_bookings_title')}
        />
        <Text size="size6" color="light2" align="center" text={t('brv_no_bookings_dialog')} />
      </View>
    </ListEmptyComponent>
  )
}

const styles = {
  box: { alignItems: 'center', gap: 8, paddingHorizontal: 32, paddingTop: 120 },
} satisfies Record<string, ViewStyle>
