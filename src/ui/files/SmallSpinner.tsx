import { ActivityIndicator } from 'react-native'
import { useT } from '@/i18n'
import { useTheme } from '../theme/ThemeContext'

/** Stands in place of an icon while its file is on the way. */
export function SmallSpinner({ size }: { size: number }) {
  const t = useT()
  const { blue3 } = useTheme().colors.palettes
  return (
    <ActivityIndicator
      accessibilityLabel={t('brv_label_loading')}
      size="small"
      color={blue3}
      style={{ width: size, height: size }}
    />
  )
}
