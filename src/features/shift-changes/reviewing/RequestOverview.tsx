/*
 * Lays out one change request from top to bottom: giver, shift, indicator, taker, and the reason
 * if it was rejected with one. The schedule links of both people open the same sheet, and the item
 * it was opened with picks whose week and which hint it shows. Callers add their own content and
 * footer, and decide when the indicator turns from their title to the request's status.
 */
import type { ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { BookingChangeRequest } from '@/api/swapsAndTransfers'
import { useT } from '@/i18n'
import { globalStyles, Link, Page, SheetModal, Text, theme, useSheet } from '@/ui'
import { ShiftItem, SwapTransferIndicator } from '../cards'
import {
  getRequestRejectionReason,
  getRequestStatus,
  holderOf,
  isRequestApproved,
  isRequestRejected,
  isRequestReviewedByManager,
  isSwapRequest,
} from '../rules'
import { ScheduleSheet } from '../schedule/ScheduleSheet'
import type { LoadedChangeRequest } from '../useChangeRequest'

type RequestOverviewProps = {
  request: BookingChangeRequest
  loaded: LoadedChangeRequest
  /** Between the two talents, as long as nothing is decided. */
  title: string
  /**
   * Set by the caller because pages differ here: one goes by the recorded approver alone, another
   * also by an approved or rejected status.
   */
  isDecided: boolean
  /** Under the name of the talent who takes the shift. */
  children?: ReactNode
  /** What can be done with the request. */
  footer?: ReactNode
  /** Says what to look for in a schedule, whatever the request has come to. */
  alwaysExplains?: boolean
}

/** Who gives which shift to whom, what became of it, and the weeks of both. */
export function RequestOverview(props: RequestOverviewProps) {
  const { request, loaded, title, isDecided, children, footer, alwaysExplains = false } = props
  const t = useT()
  const schedule = useSheet<'giver' | 'taker'>()
  // Any other item, or none at all, counts as the giver. The taker's link is drawn only if there
  // is a taker.
  const isOfTaker = schedule.item === 'taker'
  const { requester_user: giver, assigned_user: taker } = request
  const talent = isOfTaker ? taker : giver
  // Null, an empty text or one of spaces alone leaves out the whole block below, heading included.
  const reason = getRequestRejectionReason(request)
  // Undefined for a status that the table of statuses lacks; the indicator then keeps the title
  // even when the request is decided.
  const status = getRequestStatus(request)
  return (
    <>
      <Page footer={footer}>
        <Person name={giver?.name} onShowSchedule={() => schedule.open('giver')} />
        <ShiftItem {...loaded.shift} />
        <SwapTransferIndicator
          isSwapRequest={isSwapRequest(request)}
          title={isDecided && status ? t(`brv_label_${status}`) : title}
          bgColor={isDecided ? groundOf(request) : undefined}
        />
        {taker ? <Person name={taker.name} onShowSchedule={() => schedule.open('taker')} /> : null}
        {children}
        {reason?.trim() ? (
          <View style={styles.reason}>
            <Text size="size5" weight="bold" color="default" text={`${t('brv_label_reason_of_rejection')}:`} />
            <Text size="size5" color="default" text={reason} />
          </View>
        ) : null}
      </Page>
      <SheetModal
        reference={schedule.reference}
        headerTitle={t('brv_label_users_schedule', { user_name: talent?.name })}
        headerRightIcon={<></>}
        childrenContentContainerStyle={globalStyles.width100}
      >
        {alwaysExplains || !isRequestReviewedByManager(request) ? (
          <Text
            size="size6"
            color="default"
            align="center"
            text={t(isOfTaker ? 'brv_label_highlighted_shift_will_appear' : 'brv_label_shift_is_highlighted_below')}
          />
        ) : null}
        <ScheduleSheet
          params={{ talent_id: talent?.id, getShiftSettings: false }}
          shift={loaded.booking}
          holderId={holderOf(request)}
        />
      </SheetModal>
    </>
  )
}

/**
 * Asked only about decided requests. One that has an approver but is neither approved nor rejected
 * gets undefined, the same as an undecided one.
 */
function groundOf(request: BookingChangeRequest) {
  if (isRequestApproved(request)) return palettes.green2
  return isRequestRejected(request) ? palettes.red2 : undefined
}

/**
 * The link's label for screen readers includes the name, since a page with two people has two
 * links of the same text.
 */
function Person({ name = '', onShowSchedule }: { name?: string; onShowSchedule: () => void }) {
  const t = useT()
  const link = t('brv_label_view_schedule')
  return (
    <View style={styles.person}>
      <Text size="size5" weight="bold" color="default" numberOfLines={1} text={name} style={globalStyles.flex1} />
      <Link accessibilityRole="button" accessibilityLabel={`${link}, ${name}`} text={link} onPress={onShowSchedule} />
    </View>
  )
}

/**
 * Stands below groundOf, which may use it all the same: that function runs only on rendering, when
 * the whole module has been evaluated.
 */
const { palettes } = theme.colors

const styles = {
  person: { ...globalStyles.rowSpaceBetween, gap: 12, marginBottom: 8 },
  reason: { gap: 4, marginTop: 24 },
} satisfies Record<string, ViewStyle>
