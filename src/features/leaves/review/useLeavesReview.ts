/*
 * Lets somebody who is not a talent decide on a leave request day by day. The request is loaded,
 * its open days are worked out, and the start dates of the chosen ones are kept as the selection.
 * Approving, rejecting and cancelling all run through `decide` into `send`, which reads the
 * request again and stops if it is no longer the one that was shown. An approval has the talent's
 * shifts read again as well. Rows and titles are derived on each render from the query and the
 * selection, so a newly read request shows without any copying of state.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { useChange } from '@/api/client/useChange'
import { useFilledIn } from '@/api/helpers/filledIn'
import { dayOf } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { useSheet } from '@/ui'
import { getDateRange, getLeaveStatus, isDecided, openDays, reasonOf, type LeaveDay } from '../days'
import { approvalOf, cancellationOf, isAsShown, newsOf, rejectionOf, shiftsOn, type Decision } from './rules'
import { useAssignedShifts } from './useAssignedShifts'

export type LeavesReviewProps = {
  /** A notification about leave, or a request in the same place. */
  data: {
    /** Only tells; there is nothing to decide. */
    isReadOnly?: boolean
    /**
     * `id` wins where both are given: `{ id: 7, holiday_request_id: 9 }` loads request 7.
     */
    data?: { id?: number; holiday_request_id?: number }
  }
  /**
   * Without it a decision is still sent, but `markAsActioned` is not called.
   */
  notificationID?: number
  /** Called once a decision is taken. */
  markAsActioned?: (notificationID: number) => unknown
}

export function useLeavesReview({ data, notificationID, markAsActioned }: LeavesReviewProps) {
  const t = useT()
  const { isTalent, getActiveUserID: reviewer_id, isActiveDepartmentAdmin } = useUserSettingsContext()
  const { isReadOnly = false } = data
  const query = queries.holidays.useFetchHolidayRequestsByID(
    { id: data.data?.id ?? data.data?.holiday_request_id },
    READ_OFTEN,
  )
  const request = query.data
  // Depends on the request: `requester_id` is undefined until that has arrived.
  const quotas = queries.holidays.useFetchHolidayAllocation({ talent_id: request?.requester_id })
  mutations.notifications.useSettledNotification(notificationID, Boolean(request && isDecided(request)))
  /** The beginnings of the chosen days. */
  const [selection, setSelection] = useState<string[]>([])
  const [isQuotaShown, setIsQuotaShown] = useState(false)
  const [reason, setReason] = useState('')
  // The text stays for the next time.
  useFilledIn(selection.length ? reason : '')
  const reasonSheet = useSheet<HolidayRequest>()
  const approval = mutations.holidays.useApproveLeaves()
  const rejection = mutations.holidays.useRejectLeaves()
  const cancellation = mutations.holidays.useForceCancelLeaves()

  const days = request ? getDateRange(request) : []
  const open = request ? openDays(request, days) : []
  const assigned = useAssignedShifts(request?.requester_id, days)
  const canDecide = !isTalent && !isReadOnly && open.length > 0
  // As the days are by now: others decide too.
  const chosenOf = (all: LeaveDay[]) =>
    selection.flatMap((start) => all.find(({ start_date }) => start_date === start) ?? [])
  // In the order in which the days were picked. A start whose day is no longer open drops out
  // here, though it stays in `selection`.
  const chosen = chosenOf(open)
  // `canDecide` requires an open day; without it, none chosen of none open would count as all.
  const isAllSelected = canDecide && chosen.length === open.length

  /** The request as it is now. Others may have decided since: then the page shows it, and nothing goes out. */
  const readUnchanged = async (shown: HolidayRequest) => {
    const latest = await helpers.readAgain({ readAnew: () => query.readAnew({ cancelRefetch: false }) })
    // A failed reading is passed on as it is and leaves the selection alone; only a request that
    // differs clears it. Either way `send` gets something falsy and stops.
    if (!latest || isAsShown(shown, latest)) return latest
    setSelection([])
    showToast({ type: 'error', text1: t('brv_label_leave_has_changed') })
    return null
  }

  const send = async ({ decision, shown }: { decision: Decision; shown: HolidayRequest }) => {
    const latest = await readUnchanged(shown)
    // The order matters: shifts are read again only once the request is known to be unchanged.
    // Rejecting and cancelling skip them, so a new shift holds up an approval alone.
    if (!latest || (decision === 'approve' && !(await assigned.areRead()))) return
    const latestDays = getDateRange(latest)
    // Built from the latest reading and not from `chosen`, which belongs to the render that
    // started this. The start dates are looked up among the days that are open now.
    const choice = { request: latest, days: latestDays, chosen: chosenOf(openDays(latest, latestDays)), reviewer_id }
    const { text, values } = newsOf(decision, choice, t)
    const options = {
      successTitle: 'brv_label_success',
      successMsg: text,
      successMsgParams: values,
      onSuccess() {
        // An empty selection also hands `useFilledIn` an empty text, while `reason` itself is
        // kept.
        setSelection([])
        if (notificationID) markAsActioned?.(notificationID)
      },
    }
    if (decision === 'approve') await helpers.submit(approval, approvalOf(choice), options)
    else if (decision === 'reject') await helpers.submit(rejection, rejectionOf(choice, reason), options)
    else await helpers.submit(cancellation, cancellationOf(choice), options)
  }

  const deciding = useChange('decide on leave', { mutationFn: send })
  /** The decision that is on its way, also from this page as it was opened before. */
  const busy = helpers.useUnderway(deciding, 'answered').find(({ shown }) => shown.id === request?.id)?.decision
  // `shown` is what the user had in view when deciding; `readUnchanged` measures the latest
  // reading against it. While no request is loaded, nothing is sent.
  const decide = async (decision: Decision, shown = request) => shown && deciding.mutateAsync({ decision, shown })

  const title = (key: 'approve' | 'reject') => {
    // Measured against all days, not just the open ones. With 5 days of which 3 are open, choosing
    // those 3 gives the title for 3 selected days; the one for "all" needs all 5 to be open and
    // chosen.
    const isPart = chosen.length > 0 && chosen.length < days.length
    if (isPart) return t(`brv_label_${key}_selecteds`, { selected: chosen.length })
    return t(isAllSelected ? `brv_label_${key}_all` : `brv_label_${key}`)
  }

  return {
    states: {
      request,
      quotas: quotas.data?.list,
      isQuotaShown,
      reason,
      isReadOnly: isReadOnly || isTalent,
      canDecide,
      canCancel: isActiveDepartmentAdmin,
      isAllSelected,
      busy,
      isLocked: !chosen.length || busy !== undefined,
    },
    memos: {
      rows: days.map((day) => ({
        day,
        status: request ? getLeaveStatus(request, day, isReadOnly, t) : undefined,
        reason: request ? reasonOf(request, day) : undefined,
        isSelected: chosen.includes(day),
        shifts: shiftsOn(day, days, assigned.shifts, t),
      })),
      approveTitle: title('approve'),
      rejectTitle: title('reject'),
    },
    eventHandlers: {
      toggleQuota: () => setIsQuotaShown((isShown) => !isShown),
      setReason,
      // With 1 of 3 open days chosen this takes all 3; pressed again, it takes none.
      toggleIsAllSelected: () => setSelection(isAllSelected ? [] : open.map(({ start_date }) => start_date)),
      // Keeps start dates instead of day objects, because `getDateRange` runs again on each render
      // and a kept object might no longer be the one in the list.
      handleLeaveSelect: ({ start_date }: LeaveDay) =>
        setSelection((starts) =>
          starts.includes(start_date) ? starts.filter((start) => start !== start_date) : [...starts, start_date],
        ),
      onApproveBtnPress: () => decide('approve'),
      handleOpenRejectModal: () => request && reasonSheet.open(request),
      onRejectBtnPress() {
        reasonSheet.close()
        // Passes the request that the sheet was opened with. If the query has brought another
        // state while the reason was being typed, the comparison still uses the earlier one.
        void decide('reject', reasonSheet.item)
      },
      async handleCancelLeaveRequest() {
        const isSure = await helpers.confirmationModal({
          title: t('brv_label_delete_leaves_request'),
          about: chosen.map(({ start_date }) => dayOf(start_date)).join(', '),
          desc: t('brv_label_delete_leaves_request_message'),
          confirm_button: { text: t('brv_label_delete'), style: 'destructive' },
          decline_button: { text: t('brv_label_not_yet') },
          order: ['decline_button', 'confirm_button'],
        })
        if (isSure) await decide('cancel')
      },
    },
    refs: { reasonSheet },
    apis: { query, quotas, assigned: assigned.query },
  }
}
