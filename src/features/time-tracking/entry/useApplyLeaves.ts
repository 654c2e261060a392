import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { LEAVE_STATUS, SICK, SICK_SE } from '@/api/constants/leavesType'
import { format, toDate } from '@/api/helpers/time'
import { isAllowedToApplySickLeave } from '@/api/leaveSettings'
import type { TalentGroup } from '@/api/talentGroups'
import { useT } from '@/i18n'

type LeaveForm = { request_from_date: Date | null; request_to_date: Date | null; holiday_type_id: number | null }

const EMPTY: LeaveForm = { request_from_date: null, request_to_date: null, holiday_type_id: null }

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
  const options = (types.data?.list ?? [])
    .filter(({ name }) => isSickAllowed || (name !== SICK && name !== SICK_SE))
    .map((type) => ({ name: type.name, label: helpers.getLeaveTypeVerbiage(type, t), value: type.id }))
  return { options, query: types }
}

type ApplyLeaves = { talentID: number; date: string; close: () => void }

export function useApplyLeaves({ talentID, date, close }: ApplyLeaves) {
  const { isTalent, getActiveUserID, getActiveDeptID: department_id } = useUserSettingsContext()
  const [form, setForm] = useState<LeaveForm>(() => ({ ...EMPTY, request_from_date: toDate(date) }))
  const [missing, setMissing] = useState<(keyof LeaveForm)[]>([])
  const types = useLeaveTypes(talentID)
  const request = mutations.holidays.useSubmitHolidayRequest()
  const approval = mutations.holidays.useApproveLeaves()

  const updateForm = (changes: Partial<LeaveForm>) => {
    setForm((current) => ({ ...current, ...changes }))
    setMissing((fields) => fields.filter((field) => !(field in changes)))
  }

  async function apply(isApproved: boolean) {
    const { holiday_type_id, request_from_date: from, request_to_date: to } = form
    const fields = Object.keys(REQUIRED) as (keyof LeaveForm)[]
    setMissing(fields.filter((field) => !form[field]))
    if (!holiday_type_id || !from || !to) return

    const [fromDate, toDate] = [from, to].map((time) => format(time, 'YYYY-MM-DD HH:mm:ss')) as [string, string]
    const requester_id = isTalent && getActiveUserID ? getActiveUserID : talentID
    const type = types.options.find(({ value }) => value === holiday_type_id)?.label
    let id: number | undefined
    const isMade = await helpers.submit(
      request,
      { request_from_date: fromDate, request_to_date: toDate, holiday_type_id, requester_id, department_id },
      {
        onSuccess: ({ data }) => void (id = data?.holiday_request?.id),
        ...(!isApproved && { successTitle: 'brv_label_success', successMsg: 'brv_label_holiday_request_submitted' }),
        errorTitle: 'brv_toast_leave_request_failed',
        showTranslatedApiError: true,
        errorMsgParams: { type },
      },
    )
    if (!isMade) return
    if (!isApproved || !id) return close()

    // It is there now: another press must not ask for it again, whatever becomes of the approval.
    setForm(EMPTY)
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
        onSuccess: close,
        successTitle: 'brv_label_success',
        successMsg: 'brv_label_holiday_requests_from_to_are_accepted',
        successMsgParams: { fromDate, toDate },
      },
    )
  }

  return {
    states: { form, isSending: request.isPending || approval.isPending },
    memos: { types, errorOf: (field: keyof LeaveForm) => (missing.includes(field) ? REQUIRED[field] : '') },
    eventHandlers: { updateForm, apply },
  }
}
