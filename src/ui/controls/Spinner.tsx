import { ActivityIndicator, View } from 'react-native'
import { useTheme } from '../theme/ThemeContext'

/** Stands in place of a page or list while its data loads. */
export function Spinner() {
  const { colors } = useTheme()
  return (
    <View style={styles.container}>
      <ActivityIndicator size="large" color={colors.palettes.blue3} />
    </View>
  )
}

const styles = { container: { flex: 1, alignItems: 'center', justifyContent: 'center' } } as const
