/*
 * Holds one leave request while it is filled in: its values, their errors, which choice list is
 * open, and the queries that feed those lists. Chosen types, talents and dates are merged through
 * one function that also clears the errors of the fields it touches. Submitting validates first,
 * and then sends the body built by the rules.
 */
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext, validators } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import type { HolidayType } from '@/api/holidayTypes'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { useValidate } from '@/ui'
import { bodyOf, changesWith, EMPTY, isTooShort, type FormData, type LeaveSpan } from './rules'

const { leave } = validators.leaves
/**
 * Whoever asks for themselves picks no talent, so that field gets no rules.
 */
const OWN = { ...leave, talent_id: {} }
/** Without a talent it would become the customer's own leave. */
const FOR_TALENT = { ...leave, talent_id: leave.holiday_type_id }

/** A request for leave as it is filled in. `close` is called once it is sent. */
export function useLeaveFormHooks({ close }: { close: () => void }) {
  const t = useT()
  const { isCustomer, getActiveUserID: userId = 0, getActiveDeptID: department_id } = useUserSettingsContext()
  const [formData, setFormData] = useFormState(EMPTY)
  const [showLeaveTypeList, setShowLeaveTypeList] = useState(false)
  const [showTalentsList, setShowTalentsList] = useState(false)
  const { errors, setErrors, validateSubmit } = useValidate(isCustomer ? FOR_TALENT : OWN)
  const types = queries.holidays.useFetchHolidayTypesByDID({}, { enabled: true })
  // Fetched for customers alone, since nobody else picks a talent; without data the list below is
  // empty.
  const pool = queries.users.useFetchInternalPool({ queryParams: { showAll: true } }, { enabled: isCustomer })
  const request = mutations.holidays.useApplyLeaveRequest()

  const update = (changes: Partial<FormData>) => {
    setFormData((current) => ({ ...current, ...changes }))
    // Errors go just for the fields that changed. A start that takes the end along changes both,
    // so both lose theirs.
    const corrected = Object.keys(changes).map((field) => [field, undefined])
    setErrors((current) => ({ ...current, ...Object.fromEntries(corrected) }))
  }

  const handleChangeDate = (field: keyof LeaveSpan, date: Date) => {
    // The end is moved before the length is measured. With leave from 9 to 10 March 16:00, a new
    // start on the 12th at 09:00 gives an end on the 13th at 16:00 and passes; measured against
    // the old end it would be refused. A refused date leaves the form as it was.
    const changes = changesWith({ [field]: date }, formData)
    if (isTooShort({ ...formData, ...changes })) return tell(t('End time should be greater than start time'))
    update(changes)
  }

  const chosenType = types.data?.find(({ id }) => id === formData.holiday_type_id)
  const leaveType = chosenType ? helpers.getLeaveTypeVerbiage(chosenType, t) : ''

  // Handed to `validateSubmit` and not called directly, because `bodyOf` formats both dates
  // without checking for null.
  const send = () =>
    helpers.submit(request, bodyOf(formData, { isCustomer, userId, department_id }), {
      onSuccess: close,
      successTitle: 'brv_toast_leave_request_sent',
      errorTitle: 'brv_toast_leave_request_failed',
      showTranslatedApiError: true,
      errorMsgParams: { type: leaveType },
      toastProps: { text2Props: { numberOfLines: 2 } },
    })

  return {
    state: {
      formData,
      startDate: formData.request_from_date,
      endDate: formData.request_to_date,
      /** As the user reads it. */
      leaveType,
      selectedTalent: pool.data?.list.find(({ id }) => id === formData.talent_id),
      errors,
      isCustomer,
      leaveLoading: request.isPending,
      holidayTypes: { list: types.data ?? [], query: types },
      talents: { list: pool.data?.list ?? [], query: pool },
      showLeaveTypeList,
      showTalentsList,
    },
    eventHandlers: {
      // The type parameter ties the value to its field. Dates set this way skip the length check
      // and the moving of the end in `handleChangeDate`.
      updateFormDataState: <Field extends keyof FormData>(field: Field, value: FormData[Field]) =>
        update({ [field]: value }),
      clearState() {
        setFormData(EMPTY)
        setErrors({})
      },
      handleChangeDate,
      onSelectLeaveType({ id }: Pick<HolidayType, 'id'>) {
        update({ holiday_type_id: id })
        setShowLeaveTypeList(false)
      },
      onSelectTalent({ id }: Pick<Talent, 'id'>) {
        update({ talent_id: id })
        setShowTalentsList(false)
      },
      onShowLeaveTypes: () => setShowLeaveTypeList(true),
      onClosLeavesTypeList: () => setShowLeaveTypeList(false),
      onShowTalentList: () => setShowTalentsList(true),
      onCloseTalentList: () => setShowTalentsList(false),
      onSubmit: () => validateSubmit(formData, send),
    },
  }
}

/**
 * Derived from the hook, so the list components that take its whole result follow when a field is
 * added.
 */
export type LeaveFormState = ReturnType<typeof useLeaveFormHooks>
