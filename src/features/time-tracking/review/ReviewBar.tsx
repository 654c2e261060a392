/*
 * Offers what a manager can do with a talent's time, by how far the review has come. Before a
 * review, one button starts selecting and the other approves all that remains at once, without any
 * selection. During a review both buttons decide on the selected entries and carry their count,
 * such as "3" behind the label. State and handlers come from the timesheet passed in.
 */
import { useT } from '@/i18n'
import { BottomButtons, globalStyles } from '@/ui'
import type { TimesheetOfTalent } from '../useTimesheet'

/** Leads into the review, and decides on what is selected there. */
export function ReviewBar({ timesheet }: { timesheet: TimesheetOfTalent }) {
  const t = useT()
  const { isReviewing, reviewingTimesheetIds, isDeciding, canReview, canApproveRemaining } = timesheet.state
  const { onEnableReview, onReview } = timesheet.eventHandlers
  const count = reviewingTimesheetIds.length

  if (!isReviewing) {
    return (
      <BottomButtons
        disabled={!canReview}
        loading={isDeciding}
        secondaryButtonProps={{
          display: true,
          title: t('brv_label_select_timeslots'),
          textStyle: globalStyles.colorDefault,
          onPress: onEnableReview,
        }}
        primaryButtonProps={{
          display: true,
          title: t('brv_label_approve_remaining'),
          disabled: !canApproveRemaining,
          onPress: () => onReview({ type: 'all', action: 'approve' }),
        }}
      />
    )
  }
  // With nothing selected there is nothing to decide on. The way out of the review is then the
  // done button that useReviewHeader puts in the header.
  if (!count) return null
  return (
    <BottomButtons
      loading={isDeciding}
      secondaryButtonProps={{
        display: true,
        title: `${t('brv_label_reject')} ${count}`,
        onPress: () => onReview({ action: 'reject' }),
      }}
      primaryButtonProps={{
        display: true,
        title: `${t('brv_label_approve')} ${count}`,
        onPress: () => onReview({ action: 'approve' }),
      }}
    />
  )
}
