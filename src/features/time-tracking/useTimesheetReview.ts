import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { useFilledIn } from '@/api/helpers/filledIn'
import { stateOf, type Timesheet } from '@/api/timesheets'
import { approvable, isReviewable, rangeOf, type DateRange, type TimesheetEvent, type WorkEvent } from './events'
import { useSheetsOfPeriod } from './useEvents'

type Review = {
  /** What is selected, or all that is listed. */
  type?: 'some' | 'all'
  action: 'approve' | 'reject'
}

type Listed = { talentId?: number; events: TimesheetEvent[]; dateRange: DateRange | null }

/** Without what others have removed, changed or decided on meanwhile. The user may have turned the week since. */
function useStillOpen(selection: Timesheet[], { talentId, events, dateRange }: Listed) {
  const isListed = ({ date }: Timesheet) => !dateRange || (date >= dateRange.from && date <= dateRange.to)
  const otherDays = selection.flatMap((each) => (isListed(each) ? [] : each.date)).sort()
  const otherWeeks = { from: rangeOf(otherDays[0], 'week').from, to: rangeOf(otherDays.at(-1), 'week').to }
  const others = useSheetsOfPeriod(talentId, { dateRange: otherWeeks, selectedFilters: 0 }, otherDays.length > 0)

  const listed = events.filter((event) => event.type === 'Work')
  return selection.filter((each) => {
    const sheets: Timesheet[] | undefined = isListed(each) ? listed : others.data?.list
    return (
      !sheets || sheets.some((sheet) => sheet.id === each.id && isReviewable(sheet) && stateOf(sheet) === stateOf(each))
    )
  })
}

/** A manager approves and rejects time sheets: those selected, or all that are listed for these dates. */
export function useTimesheetReview(listed: Listed) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const review = mutations.timesheets.useReviewTimesheet()
  /** As they were when they were selected, in that order; null outside a review. */
  const [selection, setSelection] = useState<Timesheet[] | null>(null)
  const selected = useStillOpen(selection ?? [], listed)
  const selectedIds = selected.map(({ id }) => id)
  useFilledIn(selectedIds)

  const onReview = ({ type = 'some', action }: Review) => {
    const time_sheets = type === 'all' ? approvable(listed.events) : selected
    const verdict = action === 'approve' ? 'approved' : 'rejected'
    const no = time_sheets.length
    return helpers.submit(
      review,
      { department_id, action, time_sheets },
      {
        // The user may have gone on selecting meanwhile.
        onSuccess: () =>
          setSelection((current) =>
            current && current !== selection ? current.filter((each) => !time_sheets.includes(each)) : null,
          ),
        successTitle: `brv_label_shifts_${verdict}`,
        successMsg: no === 1 ? `brv_label_timesheet_has_been_${verdict}` : `brv_label_timesheets_have_been_${verdict}`,
        successMsgParams: { no },
        errorTitle: 'brv_label_shifts_approval_error',
      },
    )
  }

  return {
    /** A decision on this talent's time is on its way, perhaps from this page as it was opened before. */
    isDeciding: helpers
      .useUnderway(review, 'answered')
      .some(({ time_sheets: [first] }) => first?.talent_id === listed.talentId),
    isReviewing: selection !== null,
    reviewingTimesheetIds: selectedIds,
    onEnableReview: () => setSelection([]),
    resetFormStates: () => setSelection(null),
    /** Selects a time sheet, or takes it out again. */
    select: (sheet: WorkEvent) =>
      setSelection((current) => {
        const others = (current ?? []).filter(({ id }) => id !== sheet.id)
        return selectedIds.includes(sheet.id) ? others : [...others, sheet]
      }),
    onReview,
  }
}
