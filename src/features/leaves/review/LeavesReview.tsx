/*
 * Lays out a leave request for review: who asks, their quota on demand, and a row for each day
 * with its state, shifts and reason. One hook result is handed down to the parts, which read its
 * states and call its handlers instead of keeping state themselves. Until the request is there a
 * spinner or an empty state stands in for it, and the reason sheet is mounted beside them
 * throughout.
 */
import { View, type ViewStyle } from 'react-native'
import { helpers } from '@/api'
import { isRefusal } from '@/api/client/failures'
import { useT } from '@/i18n'
import { Avatar, Checkbox, globalStyles, isAwaited, Link, ListEmptyComponent, Page, SmallSpinner, Text } from '@/ui'
import { LeaveItem } from '../LeaveItem'
import { DecisionBar } from './DecisionBar'
import { ProgressHeader } from './ProgressHeader'
import { ReasonSheet } from './ReasonSheet'
import { useLeavesReview, type LeavesReviewProps } from './useLeavesReview'

/** A request for leave day by day, for managers to decide on and for others to read. */
export function LeavesReview(props: LeavesReviewProps) {
  // Called once here and passed on, so that the page, the decision bar and the reason sheet work
  // on the same selection and reason.
  const review = useLeavesReview(props)
  return (
    <View style={globalStyles.container}>
      <Review review={review} />
      <ReasonSheet review={review} />
    </View>
  )
}

/**
 * The type is taken from the hook, so the parts follow whatever it returns.
 */
type PartProps = { review: ReturnType<typeof useLeavesReview> }

function Review({ review }: PartProps) {
  const { query } = review.apis
  // Waiting is checked before the request is looked for; the other way round, a request still on
  // its way would show as an empty list.
  if (isAwaited(query)) {
    return (
      <View style={globalStyles.rowCenter}>
        <SmallSpinner />
      </View>
    )
  }
  // A refusal wins even if a request is at hand, so data loaded earlier isn't shown to somebody
  // who is now refused it.
  if (!review.states.request || isRefusal(query.error)) return <ListEmptyComponent query={query} />
  return (
    <>
      <Requester review={review} />
      <Days review={review} />
    </>
  )
}

function Requester({ review }: PartProps) {
  const t = useT()
  const { request, quotas, isQuotaShown } = review.states
  // Stays undefined without a leave type, and the line below is then left out.
  const type = request?.holiday_type && helpers.getLeaveTypeVerbiage(request.holiday_type, t)
  return (
    <View style={styles.requester}>
      <View style={styles.person}>
        <Avatar shape="square" size={40} avatarUrl={request?.requester?.avatar_url} />
        <View style={globalStyles.flex1}>
          <Text size="size5" weight="bold" color="default" text={request?.requester?.name} />
          {type ? <Text size="size6" color="default" text={type} /> : null}
          <Link
            accessibilityRole="button"
            aria-expanded={isQuotaShown}
            text={t(isQuotaShown ? 'brv_label_hide_leaves_quota' : 'brv_label_show_leaves_quota')}
            onPress={review.eventHandlers.toggleQuota}
            style={globalStyles.alignSelfStart}
          />
        </View>
      </View>
      {isQuotaShown ? (
        <View style={styles.quotas}>
          <ProgressHeader data={quotas} query={review.apis.quotas} />
        </View>
      ) : null}
    </View>
  )
}

function Days({ review }: PartProps) {
  const t = useT()
  // Two separate flags: `isReadOnly` takes away the row that selects all days, while `canDecide`
  // governs the checkboxes and the decision bar. Somebody who isn't read-only but can't decide
  // right now still sees that row, disabled.
  const { isReadOnly, canDecide, isAllSelected } = review.states
  // The start date serves as a row's key, so no two rows may share one. The first row counts as
  // first item only when read-only, because otherwise the row for selecting all stands above it.
  const { rows } = review.memos
  // Failing to load the shifts doesn't hide the days: a note with a reload link is added below
  // them.
  const { assigned } = review.apis
  return (
    <Page showsVerticalScrollIndicator={false} footer={canDecide ? <DecisionBar review={review} /> : null}>
      {isReadOnly ? null : (
        <View style={styles.all}>
          <Checkbox
            label={t('brv_label_select_all')}
            value={isAllSelected}
            disabled={!canDecide}
            onValueChange={review.eventHandlers.toggleIsAllSelected}
          />
        </View>
      )}
      {rows.map(({ day, status, isSelected, shifts, reason }, index) => (
        <View key={day.start_date}>
          {index ? <View style={globalStyles.itemSeperator} /> : null}
          <LeaveItem
            item={day}
            status={status}
            selected={isSelected}
            shifts={shifts}
            reason={reason}
            onSelect={review.eventHandlers.handleLeaveSelect}
            showCheckbox={canDecide}
            disabled={!canDecide}
            isFistItem={index === 0 && isReadOnly}
            isLastItem={index === rows.length - 1}
          />
        </View>
      ))}
      {assigned.error ? (
        <View style={styles.notLoaded}>
          <Text size="size6" color="default" text={t('brv_label_assigned_shifts_not_loaded')} />
          <Link accessibilityRole="button" text={t('Reload')} onPress={() => assigned.refetch()} />
        </View>
      ) : null}
    </Page>
  )
}

/**
 * The row for selecting all rounds just its top corners, since the days continue beneath it.
 */
const styles = {
  requester: { ...globalStyles.bgWhite, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  person: { ...globalStyles.rowAlignCenter, gap: 12 },
  quotas: { ...globalStyles.border1, borderRadius: 8, paddingVertical: 12 },
  notLoaded: { alignItems: 'flex-start', gap: 4, paddingTop: 12 },
  all: {
    ...globalStyles.bgWhite,
    ...globalStyles.border1,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    paddingHorizontal: 12,
    paddingVertical: 12,
  },
} satisfies Record<string, ViewStyle>
