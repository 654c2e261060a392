import { useEffect } from 'react'
import { Platform } from 'react-native'
import type { ScreenProps, SettingsRoutes } from '@/app/routes'
import { useT } from '@/i18n'
import { Link } from '@/ui'

type Navigation = ScreenProps<keyof SettingsRoutes>['navigation']
type HeaderSave = { title?: string; isActive?: boolean; onSave: () => unknown }

/** Puts "Save" into the page's header. Grey while there is nothing to save. */
export function useHeaderSave(navigation: Navigation, { title, isActive = true, onSave }: HeaderSave) {
  const t = useT()
  useEffect(() => {
    const headerRight = () => (
      <Link
        accessibilityRole="button"
        text={t('brv_label_save')}
        size="size5"
        weight="semibold"
        color={isActive ? 'blue3' : 'gray2'}
        disabled={!isActive}
        style={styles.text}
        onPress={onSave}
      />
    )
    navigation.setOptions({ headerRight, ...(title && { title: t(title) }) })
  })
}

// Phones' headers keep a distance of their own; the browser's has none.
const styles = { text: { marginRight: Platform.OS === 'web' ? 16 : 0 } }
