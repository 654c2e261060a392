import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, theme, Touchable } from '@/ui'

const { blue5 } = theme.colors.palettes

/** In the header of screens that list time: makes a spreadsheet of it. Other buttons stand beside that one. */
export function HeaderButtons({ onExport, children }: { onExport: () => void; children?: ReactNode }) {
  const t = useT()
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap16]}>
      <Touchable accessibilityLabel={t('brv_label_export')} onPress={onExport}>
        <Ionicons name="download-outline" size={26} color={blue5} />
      </Touchable>
      {children}
    </View>
  )
}
