import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { theme } from '@/ui'
import type { TimesheetEvent } from '../events'

const { gray4, green3, red3 } = theme.colors.palettes

const MARKS = {
  1: { name: 'schedule', color: gray4 },
  2: { name: 'check-circle', color: green3 },
  3: { name: 'cancel', color: red3 },
  4: null,
} as const

/** Whether work or leave is approved, where there is no room for words. */
export function StatusMark({ status, size }: { status: TimesheetEvent['approval_status_id']; size: number }) {
  const mark = MARKS[status]
  return mark ? <MaterialIcons {...mark} size={size} /> : null
}
