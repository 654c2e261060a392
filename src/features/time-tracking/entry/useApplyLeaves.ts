/*
 * Holds the state of a leave request until it is sent: its span, its kind and the fields found
 * empty. A change goes through `updateForm`, that of a time first through `changeSpan`, which may
 * refuse it. `apply` makes the request and, where it is to be approved at once, passes the new id
 * on to `approve` as a second call. The sheet closes once the request is made, whether or not the
 * approval succeeds.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { LEAVE_STATUS, SICK, SICK_SE } from '@/api/constants/leavesType'
import { useFormState } from '@/api/helpers/filledIn'
import { format, now, withTime, type Time } from '@/api/helpers/time'
import { isAllowedToApplySickLeave } from '@/api/leaveSettings'
import type { TalentGroup } from '@/api/talentGroups'
import {
  changesWith,
  getDateRange,
  isTooShort,
  timeOfStart,
  useAssignedShifts,
  type LeaveSpan,
} from '@/features/leaves'
import { useT } from '@/i18n'
import { showToast, tell } from '@/platform/messages'

type LeaveForm = LeaveSpan & { holiday_type_id: number | null }

/**
 * Serves twice: its keys are the fields that `apply` checks, its values the messages that
 * `errorOf` gives for them.
 */
const REQUIRED = {
  holiday_type_id: 'brv_label_holiday_type_is_required',
  request_from_date: 'brv_label_start_date_required',
  request_to_date: 'brv_label_end_date_required',
}

/** The kinds of leave that the talent may take. */
function useLeaveTypes(talentID: number) {
  const t = useT()
  const types = queries.holidays.useGetHolidayTypes({ talent_id: talentID })
  const { data: setting } = queries.leaveSettings.useGetSickLeaveSettings()
  const { data: groups } = queries.talentGroups.useFetchTalentGroups()
  const isMember = ({ members }: TalentGroup) => members?.some(({ talent }) => talent?.id === talentID)
  const groupIds = (groups?.list ?? []).filter(isMember).map(({ id }) => id)
  const isSickAllowed = isAllowedToApplySickLeave(setting, { id: talentID, groupIds })
  // Sick leave is told by its name, not its id: both names drop out together where the talent may
  // not apply for it.
  const options = (types.data?.list ?? [])
    .filter(({ name }) => isSickAllowed || (name !== SICK && name !== SICK_SE))
    .map((type) => ({ name: type.name, label: helpers.getLeaveTypeVerbiage(type, t), value: type.id }))
  return { options, query: types }
}

type ApplyLeaves = { talentID: number; date: string; close: () => void }

export function useApplyLeaves({ talentID, date, close }: ApplyLeaves) {
  const t = useT()
  const { isTalent, getActiveUserID, getActiveDeptID: department_id } = useUserSettingsContext()
  const [form, setForm] = useFormState<LeaveForm>(() => ({
    request_from_date: withTime(date, timeOfStart(date, now())),
    request_to_date: null,
    holiday_type_id: null,
  }))
  // As found by the last `apply`. A field that is emptied later is not reported before the next
  // one.
  const [missing, setMissing] = useState<(keyof LeaveForm)[]>([])
  const types = useLeaveTypes(talentID)
  const request = mutations.holidays.useSubmitHolidayRequest()
  const approval = mutations.holidays.useApproveLeaves()
  const stamp = (time: Time) => format(time, 'YYYY-MM-DD HH:mm:ss')
  // The request and its approval both take these strings, so what is approved is exactly the span
  // that was asked for.
  const span = { request_from_date: stamp(form.request_from_date), request_to_date: stamp(form.request_to_date) }
  const assigned = useAssignedShifts(talentID, getDateRange(span))

  const updateForm = (changes: Partial<LeaveForm>) => {
    setForm((current) => ({ ...current, ...changes }))
    // The key alone counts, not its value: `{ holiday_type_id: null }` clears the message too.
    setMissing((fields) => fields.filter((field) => !(field in changes)))
  }

  const changeSpan = (change: Partial<LeaveSpan>) => {
    // One change may bring others with it, so the span is tested with all of them laid over the
    // form. If it is too short, none is kept.
    const changes = changesWith(change, form)
    if (isTooShort({ ...form, ...changes })) return tell(t('End time should be greater than start time'))
    updateForm(changes)
  }

  /** The leave is there by now, whatever becomes of its approval. */
  async function approve(id: number | undefined, { fromDate, toDate }: Record<'fromDate' | 'toDate', string>) {
    // Fits both failures, a missing id and a refused approval: either way the request stands.
    const errorTitle = 'brv_label_leave_waits_for_approval'
    if (!id) return showToast({ type: 'error', text1: t(errorTitle) })
    await helpers.submit(
      approval,
      {
        id,
        request_status: LEAVE_STATUS.APPROVED,
        reviewer_id: getActiveUserID,
        approver_id: getActiveUserID,
        approval_type: 'range',
        reject_other: false,
        approved_from_date: fromDate,
        approved_to_date: toDate,
      },
      {
        successTitle: 'brv_label_success',
        successMsg: 'brv_label_holiday_requests_from_to_are_accepted',
        successMsgParams: { fromDate, toDate },
        errorTitle,
      },
    )
  }

  async function apply(isApproved: boolean) {
    const { holiday_type_id, request_from_date: from, request_to_date: to } = form
    const fields = Object.keys(REQUIRED) as (keyof LeaveForm)[]
    setMissing(fields.filter((field) => !form[field]))
    // Tests the values themselves, as `missing` has its new content only with the next render.
    if (!holiday_type_id || !from || !to) return
    // Only an approval waits for the shifts in the span. If they can't be read, nothing is sent
    // and the form stays open.
    if (isApproved && !(await assigned.areRead())) return

    const requester_id = isTalent && getActiveUserID ? getActiveUserID : talentID
    const type = types.options.find(({ value }) => value === holiday_type_id)?.label
    // Set by `onSuccess` while the request is awaited. It stays undefined if the answer holds no
    // request, and `approve` then reports that.
    let id: number | undefined
    const isMade = await helpers.submit(
      request,
      { ...span, holiday_type_id, requester_id, department_id },
      {
        // With an approval to follow, success is not told here: `approve` has its own message, and
        // there would be two.
        onSuccess: ({ data }) => void (id = data?.holiday_request?.id),
        ...(!isApproved && { successTitle: 'brv_label_success', successMsg: 'brv_label_holiday_request_submitted' }),
        errorTitle: 'brv_toast_leave_request_failed',
        showTranslatedApiError: true,
        errorMsgParams: { type },
      },
    )
    // A failed request leaves the form open with all that was entered, to be sent again.
    if (!isMade) return
    if (isApproved) await approve(id, { fromDate: span.request_from_date, toDate: span.request_to_date })
    close()
  }

  return {
    states: { form, isSending: request.isPending || approval.isPending },
    memos: {
      types,
      shifts: assigned.met,
      errorOf: (field: keyof LeaveForm) => (missing.includes(field) ? REQUIRED[field] : ''),
    },
    eventHandlers: { updateForm, changeSpan, apply },
  }
}
