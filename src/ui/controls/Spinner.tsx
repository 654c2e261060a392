import { ActivityIndicator, View } from 'react-native'
import { useT } from '@/i18n'
import { useTheme } from '../theme/ThemeContext'

/** Stands in place of a page or list while its data loads. */
export function Spinner() {
  const t = useT()
  const { colors } = useTheme()
  return (
    <View style={styles.container}>
      <ActivityIndicator accessibilityLabel={t('brv_label_loading')} size="large" color={colors.palettes.blue3} />
    </View>
  )
}

const styles = { container: { flex: 1, alignItems: 'center', justifyContent: 'center' } } as const
