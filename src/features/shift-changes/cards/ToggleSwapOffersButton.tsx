/*
 * Draws a button that switches between a title for viewing and one for hiding. The flag lives here
 * and starts as false; a parent learns of it through `onToggle`, on a press and not on mount.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import { useState } from 'react'
import { useT } from '@/i18n'
import { Button, globalStyles, theme } from '@/ui'

/** Shows and hides what colleagues offer. */
export function ToggleSwapOffersButton({ onToggle }: { onToggle?: (isOn: boolean) => void }) {
  const t = useT()
  const [isOn, setIsOn] = useState(false)
  // The parent gets the new value, not the one still shown while the press is handled.
  const toggle = () => {
    setIsOn(!isOn)
    onToggle?.(!isOn)
  }
  return (
    <Button
      newDesignStytem
      type="outline"
      aria-expanded={isOn}
      title={t(isOn ? 'brv_label_hide_swap_offers' : 'brv_label_view_swap_offers')}
      icon={<MaterialCommunityIcons name="swap-vertical" size={16} color={theme.colors.palettes.blue3} />}
      onPress={toggle}
      titleStyle={globalStyles.colorBlue}
    />
  )
}
