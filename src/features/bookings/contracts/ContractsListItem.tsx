/*
 * Draws one row of the contracts list, made of a head and a part below it. `isTalent` picks the
 * head and the booking's status picks the part from `PARTS`. The booking is first reduced by
 * `useOwnShare` and `withWholeSpan`, and head and part receive that result along with the
 * callbacks. Nothing is fetched or stored in this module: presses leave through the callbacks.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps, ComponentType } from 'react'
import { View, type TextStyle } from 'react-native'
import type { Booking, Person } from '@/api/bookings'
import { getAge } from '@/api/helpers/timeAgo'
import { useT } from '@/i18n'
import {
  Avatar,
  BookingStatus,
  Button,
  DetailRow,
  globalStyles,
  LineIcon,
  NO_CONTROL,
  StatusBadge,
  Text,
  theme,
  Touchable,
} from '@/ui'
import { FACT, TITLE } from '../looks'
import { asMoment } from '../moment'
import { getBookingStatus, withWholeSpan } from '../rules'
import { useOwnShare } from '../useOwnShare'
import { useHasRated } from './useHasRated'

type ContractsListItemProps = {
  /**
   * The booking as the list has it; the row reworks it before showing anything.
   */
  item: Booking
  /** Talents open the contract by its row, and can end it there. */
  isTalent?: boolean
  /**
   * Called by the "more details" link, by a past contract's comment and, for talents, by the row
   * itself.
   */
  onViewItemDetails: () => void
  onEndContract?: () => unknown
  onOpenFeedbackModal: (customer: Person | undefined) => void
}

/** A booking as the contract between a customer and a talent. What it says depends on how far the work has come. */
export function ContractsListItem({ item: whole, ...rest }: ContractsListItemProps) {
  // The default holds for this variable alone: `rest` still carries `isTalent` as it was given, so
  // the parts may see undefined and treat it as false.
  const { isTalent = false, onViewItemDetails } = rest
  // The share is taken first and its span worked out from that. Everything below must read `item`,
  // since `whole` may hold more than the user's own part.
  const item = withWholeSpan(useOwnShare()(whole))
  const props = { ...rest, item }
  const Head = isTalent ? TalentHead : SupplierHead
  // A status without an entry gives undefined, and the row then shows its head alone.
  const Part = PARTS[getBookingStatus(item)]
  return (
    <Touchable {...NO_CONTROL} onPress={isTalent ? onViewItemDetails : undefined} style={styles.row}>
      <Avatar avatarUrl={item.customer?.avatar_url} shape="square" size={32} />
      <View style={[globalStyles.flex1, globalStyles.gap8]}>
        <Head {...props} />
        {Part ? <Part {...props} /> : null}
      </View>
    </Touchable>
  )
}

/**
 * Talents see the service, the status badge and both times here, so their rows say when the work
 * is even if no part follows. The service name is a translation key and goes through `t`.
 */
function TalentHead({ item }: ContractsListItemProps) {
  const t = useT()
  return (
    <>
      <Text {...FACT} text={`${t('brv_label_booking_id')}: ${item.id}`} />
      <View style={styles.line}>
        <Text {...TITLE} numberOfLines={1} text={item.service && t(item.service.name)} style={globalStyles.flex1} />
        <StatusBadge status={item.status_id} />
      </View>
      <Fact icon="calendar-outline" text={`${asMoment(item.start_date)}\n${asMoment(item.end_date)}`} />
    </>
  )
}

function SupplierHead({ item }: ContractsListItemProps) {
  // The status itself is passed on unchanged; "completed" merely borrows the look named "done".
  const status = getBookingStatus(item)
  return (
    <View style={styles.line}>
      <Text {...TITLE} numberOfLines={1} text={item.customer?.name} style={styles.name} />
      <BookingStatus status={status} lookOf={status === 'completed' ? 'done' : status} />
      <Text {...FACT} align="right" text={getAge(item.created_at)} style={globalStyles.marginLeftAuto} />
    </View>
  )
}

/**
 * Used for pending and in-progress contracts: the id, both times and the link to the details.
 */
function Asked({ item, isTalent, onViewItemDetails }: ContractsListItemProps) {
  const t = useT()
  return (
    <>
      <View>
        <DetailRow label={t('brv_label_booking_id')} value={item.id} />
        <DetailRow label={t('brv_label_start_date')} value={momentOf(item.start_date, isTalent)} capitalize={false} />
        <DetailRow label={t('brv_label_end_date')} value={momentOf(item.end_date, isTalent)} capitalize={false} />
      </View>
      <MoreDetails onPress={onViewItemDetails} />
    </>
  )
}

/**
 * Ending the contract is offered to talents alone; the link to the details is there for both
 * sides.
 */
function Assigned({ item, isTalent, onViewItemDetails, onEndContract }: ContractsListItemProps) {
  const t = useT()
  return (
    <>
      <View style={styles.line}>
        <Fact icon="calendar-outline" text={momentOf(item.start_date, isTalent)} />
        <MoreDetails onPress={onViewItemDetails} />
      </View>
      <Text {...FACT} text={`${t('brv_label_id')}: ${item.id}`} />
      {isTalent ? <SmallButton title={t('brv_label_end_contract')} onPress={onEndContract} /> : null}
    </>
  )
}

function Past({ item, isTalent, onViewItemDetails, onOpenFeedbackModal }: ContractsListItemProps) {
  const t = useT()
  // Once this is true the feedback button is gone. The hook runs before any branching, so the
  // order of hooks stays the same.
  const hasRated = useHasRated(item)
  const end = momentOf(item.end_date, isTalent)
  // The first feedback's comment; a missing or empty list gives undefined, and an empty comment is
  // left out as well.
  const comment = item.feedbacks?.[0]?.comment
  return (
    <>
      {isTalent ? (
        <Text {...FACT} text={`${t('brv_label_booking_id')}: ${item.id} ${end}`} />
      ) : (
        <Fact icon="calendar-outline" text={end} />
      )}
      {comment ? (
        <Touchable onPress={onViewItemDetails}>
          <Fact icon="star" text={comment} />
        </Touchable>
      ) : null}
      {hasRated ? null : (
        <SmallButton title={t('brv_label_give_feedback_customer')} onPress={() => onOpenFeedbackModal(item.customer)} />
      )}
    </>
  )
}

/**
 * The keys are what `getBookingStatus` returns. `Partial` makes a lookup possibly undefined, which
 * forces the row to check before rendering.
 */
const PARTS: Partial<Record<string, ComponentType<ContractsListItemProps>>> = {
  pending: Asked,
  inprogress: Asked,
  assigned: Assigned,
  completed: Past,
  cancelled: Past,
  expired: Past,
}

/**
 * Undefined leaves the format to `asMoment`, as in the talent's head. Suppliers get day, short
 * month and time, such as "05 Mar 08:00".
 */
const momentOf = (time: string, isTalent = false) => asMoment(time, isTalent ? undefined : 'DD MMM HH:mm')

/**
 * Aligned to the start, so that the pressable area is as wide as its content rather than the whole
 * column.
 */
function MoreDetails({ onPress }: { onPress: () => void }) {
  const t = useT()
  return (
    <Touchable onPress={onPress} style={[styles.line, globalStyles.alignSelfStart]}>
      <Text size="size6" weight="bold" color="blue3" text={t('brv_label_more_details')} />
      <LineIcon name="chevron-down" size={16} color={palettes.blue3} />
    </Touchable>
  )
}

/**
 * The text takes the width left by the icon, so long comments and two-line dates wrap beside it.
 */
const Fact = ({ icon, text }: { icon: ComponentProps<typeof Ionicons>['name']; text: string }) => (
  <View style={[globalStyles.row, globalStyles.flex1, globalStyles.gap6]}>
    <Ionicons name={icon} size={16} color={palettes.gray4} />
    <Text {...FACT} text={text} style={globalStyles.flex1} />
  </View>
)

/**
 * The props are spread last, but the type admits just a title and a handler, so callers can't
 * alter the look.
 */
const SmallButton = (props: Pick<ComponentProps<typeof Button>, 'title' | 'onPress'>) => (
  <Button newDesignStytem type="outline" size="small" containerStyle={globalStyles.alignSelfStart} {...props} />
)

/**
 * Used above but defined here: that works because those components read it while rendering, after
 * the module has loaded.
 */
const { palettes } = theme.colors

/**
 * In `row` and `line` the own gap and padding follow the shared styles and so win over them.
 */
const styles = {
  row: { ...globalStyles.row, ...globalStyles.bgWhite, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  name: { flexShrink: 1 },
  line: { ...globalStyles.rowAlignCenter, gap: 8 },
} satisfies Record<string, TextStyle>
