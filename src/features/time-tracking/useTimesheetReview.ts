import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { approvableIds, type DateRange, type TimesheetEvent } from './events'

type Review = {
  /** What is selected, or all that is listed. */
  type?: 'some' | 'all'
  action: 'approve' | 'reject'
}

type Selected = Pick<TimesheetEvent, 'id' | 'date'>

/** A manager approves and rejects time sheets: those selected, or all that are listed for these dates. */
export function useTimesheetReview(events: TimesheetEvent[], dateRange: DateRange | null) {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const review = mutations.timesheets.useReviewTimesheet()
  /** In the order in which they were selected; null outside a review. */
  const [selection, setSelection] = useState<Selected[] | null>(null)
  /** Whoever recorded one may have removed it meanwhile. Of other weeks nothing is known. */
  const isThere = ({ id, date }: Selected) => {
    const isListed = !dateRange || (date >= dateRange.from && date <= dateRange.to)
    return !isListed || events.some((event) => event.type === 'Work' && event.id === id)
  }
  const selectedIds = (selection ?? []).filter(isThere).map(({ id }) => id)

  const onReview = ({ type = 'some', action }: Review) => {
    const time_sheets = type === 'all' ? approvableIds(events) : selectedIds
    const verdict = t(action === 'approve' ? 'brv_label_approved' : 'brv_label_rejected')
    const isOne = selectedIds.length === 1
    return helpers.submit(
      review,
      { department_id, action, time_sheets },
      {
        // The user may have gone on selecting meanwhile.
        onSuccess: () =>
          setSelection((current) =>
            current && current !== selection ? current.filter(({ id }) => !time_sheets.includes(id)) : null,
          ),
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
    reviewingTimesheetIds: selectedIds,
    onEnableReview: () => setSelection([]),
    resetFormStates: () => setSelection(null),
    /** Selects a time sheet, or takes it out again. */
    select: ({ id, date }: Selected) =>
      setSelection((current) => {
        const others = (current ?? []).filter((other) => other.id !== id)
        return others.length === current?.length || !current ? [...others, { id, date }] : others
      }),
    onReview,
  }
}
