import { ActivityIndicator } from 'react-native'
import { useT } from '@/i18n'
import { useTheme } from '../theme/ThemeContext'

/** Says that something small is on the way: an icon's file, the next rows of a list. */
export function SmallSpinner({ size = 20 }: { size?: number }) {
  const t = useT()
  const { blue3 } = useTheme().colors.palettes
  return (
    <ActivityIndicator
      accessibilityLabel={t('brv_label_loading')}
      size="small"
      color={blue3}
      style={{ alignSelf: 'center', width: size, height: size }}
    />
  )
}
