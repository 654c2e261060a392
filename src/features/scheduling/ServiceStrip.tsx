/*
 * Lays out a menu button and one button per service in a strip that scrolls sideways. It keeps no
 * selection itself: a press reports the service's id, and the border changes once the owner passes
 * a new selected list.
 */
import type { ComponentProps } from 'react'
import { ScrollView, View, type ViewStyle } from 'react-native'
import { Button, LineIcon, PopupMenu, theme } from '@/ui'

type ServiceStripProps = {
  services: readonly { id: number | string; title: string }[]
  /**
   * Ids are compared strictly, so 3 and "3" count as different services.
   */
  selected?: readonly (number | string)[]
  onToggle?: (id: number | string) => void
  /** Behind the first button. */
  menu?: Pick<ComponentProps<typeof PopupMenu>, 'options' | 'onPressView'>
}

/** Services side by side. */
export const ServiceStrip = ({ services, selected = [], onToggle, menu }: ServiceStripProps) => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.scroll}>
    <View style={styles.services}>
      <PopupMenu {...menu}>
        <Button
          newDesignStytem
          size="small"
          type="outline"
          accessibilityLabel="Services"
          icon={<LineIcon name="chevron-down" size={20} color={theme.colors.text.default} />}
        />
      </PopupMenu>
      {services.map(({ id, title }) => (
        <Button
          key={id}
          newDesignStytem
          size="small"
          type="outline"
          title={title}
          aria-selected={selected.includes(id)}
          onPress={() => onToggle?.(id)}
          buttonStyle={selected.includes(id) && styles.selected}
        />
      ))}
    </View>
  </ScrollView>
)

/**
 * A ScrollView grows to fill its parent by default; flexGrow 0 keeps the strip as high as its
 * buttons.
 */
const styles = {
  scroll: { flexGrow: 0 },
  services: { flexDirection: 'row', gap: 8, padding: 12 },
  selected: { borderColor: theme.colors.palettes.blue3 },
} satisfies Record<string, ViewStyle>
