/*
 * Draws a button that keeps its own open state, closed at first, and reports each change through
 * `onToggle`. The state can't be set from outside, so a parent that mirrors it has to start from
 * false as well.
 */
import Feather from '@expo/vector-icons/Feather'
import { useState } from 'react'
import { useT } from '@/i18n'
import { Button, theme } from '@/ui'

/** Shows and hides the talent's own week. */
export function ToggleScheduleViewButton({ onToggle }: { onToggle?: (isOpen: boolean) => void }) {
  const t = useT()
  const [isOpen, setIsOpen] = useState(false)
  // `isOpen` keeps its old value until the next render, so both calls work out the new one
  // themselves: from false, both get true.
  const toggle = () => {
    setIsOpen(!isOpen)
    onToggle?.(!isOpen)
  }
  return (
    <Button
      newDesignStytem
      type="outline"
      aria-expanded={isOpen}
      title={t(isOpen ? 'brv_label_hide_my_schedule' : 'brv_label_view_my_schedule')}
      icon={<Feather name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={theme.colors.palettes.gray5} />}
      onPress={toggle}
      titleStyle={styles.title}
    />
  )
}

const { family, size } = theme.typography
const styles = { title: { fontFamily: family.nunito.bold, fontSize: size.size6 } }
