import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { approvableIds, type TimesheetEvent } from './events'

type Review = {
  /** What is selected, or all that is listed. */
  type?: 'some' | 'all'
  action: 'approve' | 'reject'
}

/** A manager approves and rejects time sheets: those selected, or all that are listed. */
export function useTimesheetReview(events: TimesheetEvent[]) {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const review = mutations.timesheets.useReviewTimesheet()
  /** Ids, in the order in which they were selected; null outside a review. */
  const [selection, setSelection] = useState<number[] | null>(null)

  const onReview = ({ type = 'some', action }: Review) => {
    const time_sheets = type === 'all' ? approvableIds(events) : (selection ?? [])
    const verdict = t(action === 'approve' ? 'brv_label_approved' : 'brv_label_rejected')
    const isOne = selection?.length === 1
    return helpers.submit(
      review,
      { department_id, action, time_sheets },
      {
        // The user may have gone on selecting meanwhile.
        onSuccess: () =>
          setSelection((ids) => (ids && ids !== selection ? ids.filter((id) => !time_sheets.includes(id)) : null)),
        successTitle: `${t('brv_label_shifts')} ${verdict}!`,
        successMsg: isOne
          ? `brv_label_timesheet_has_been_${action === 'approve' ? 'approved' : 'rejected'}`
          : `${t('brv_label_shifts_given_range_been')} ${verdict.toLowerCase()}`,
        errorTitle: 'brv_label_shifts_approval_error',
      },
    )
  }

  return {
    isReviewing: selection !== null,
    reviewingTimesheetIds: selection ?? [],
    onEnableReview: () => setSelection([]),
    resetFormStates: () => setSelection(null),
    /** Selects a time sheet, or takes it out again. */
    select: (id: number) =>
      setSelection((ids) => (ids?.includes(id) ? ids.filter((other) => other !== id) : [...(ids ?? []), id])),
    onReview,
  }
}
