import type { Talent } from '@/api/users'

/** What became of a talent's time sheets. Those that still wait have no mark. */
export function marksOf(sheets: Talent['talent_time_sheets']) {
  if (!sheets || Array.isArray(sheets)) return ['none'] as const
  const { has_pending_time_sheets, has_rejected_time_sheets, has_approved_time_sheets } = sheets
  const isApproved = has_approved_time_sheets || !(has_pending_time_sheets || has_rejected_time_sheets)
  return [...(isApproved ? (['approved'] as const) : []), ...(has_rejected_time_sheets ? (['rejected'] as const) : [])]
}
