/*
 * Wraps its children in a popup menu whose entries lead to other screens, finding the handler by
 * the id of the chosen entry.
 */
import type { ReactNode } from 'react'
import { tell } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { PopupMenu } from '@/ui'

const OPTIONS = [
  { id: 'leaves-quota', title: 'Leaves quota' },
  { id: 'leaves-assessment', title: 'Leaves assessment' },
  { id: 'timesheets', title: 'Timesheets' },
  { id: 'manage-groups', title: 'Manage groups' },
] as const

type TalentsOptionsProps = {
  hasTalents: boolean
  /** The control from which it opens. */
  children: ReactNode
}

/** What concerns the whole pool. */
export function TalentsOptions({ hasTalents, children }: TalentsOptionsProps) {
  // Keyed by the ids in OPTIONS, so each entry needs a handler of the same name. Only the leaves
  // assessment depends on hasTalents: without talents it shows a message and doesn't navigate.
  const actions = {
    'leaves-quota': () => navigate('LeaveQuotas'),
    'leaves-assessment': () =>
      hasTalents ? navigate('Leaveassessment', { screen: 'Leave assessment' }) : tell('No talents'),
    timesheets: () => navigate('CustomerTimesheets'),
    'manage-groups': () => navigate('Manage groups'),
  }
  return (
    <PopupMenu options={OPTIONS} onPressView={(id) => void actions[id]()}>
      {children}
    </PopupMenu>
  )
}
