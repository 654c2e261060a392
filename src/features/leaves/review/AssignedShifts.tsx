import { format } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { Text } from '@/ui'
import { getDateRange } from '../days'
import type { LeaveSpan } from '../request/rules'
import { shiftsMet } from './rules'
import { useAssignedShifts } from './useAssignedShifts'

const STAMP = 'YYYY-MM-DD HH:mm:ss'

type AssignedShiftsProps = { talentId: number; span: LeaveSpan }

/** The shifts that leave would meet, for whoever may approve it as soon as it is filled in. */
export function AssignedShifts({ talentId, span }: AssignedShiftsProps) {
  const t = useT()
  const days = getDateRange({
    request_from_date: format(span.request_from_date, STAMP),
    request_to_date: format(span.request_to_date, STAMP),
  })
  const { shifts } = useAssignedShifts(talentId, days)
  return shiftsMet(days, shifts, t).map((shift) => <Text key={shift} size="size6" color="default" text={shift} />)
}
