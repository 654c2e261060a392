/*
 * Shows the icon of sick leave or vacation in its colour, with a translated label for screen
 * readers.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useT } from '@/i18n'
import { theme } from '@/ui'

const { red3, green3 } = theme.colors.palettes

const ICONS = {
  sick: { name: 'sick', color: red3, label: 'brv_label_sick' },
  vacation: { name: 'beach-access', color: green3, label: 'brv_label_vacation' },
} as const

export function LeaveKindIcon({ kind }: { kind: keyof typeof ICONS }) {
  const t = useT()
  // The label is a translation key, so it is kept out of the spread.
  const { label, ...icon } = ICONS[kind]
  return <MaterialIcons {...icon} size={18} role="img" aria-label={t(label)} />
}
