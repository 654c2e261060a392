/*
 * Shows one contract in a bottom modal, fetched by its id. `Content` loads the booking, reduces it
 * to the user's own share and hands it to the talent's or the supplier's layout. Both layouts are
 * built from the same cards for period, feedback, contacts and attachments, but differ in when
 * these appear and which action they offer: talents can end an assigned contract, suppliers can
 * give feedback on a completed one.
 */
import { useState, type ComponentProps } from 'react'
import { View, type TextStyle } from 'react-native'
import { queries } from '@/api'
import type { Booking, Person } from '@/api/bookings'
import { useT } from '@/i18n'
import {
  Avatar,
  BottomModal,
  Button,
  DetailCard,
  DetailRow,
  DetailValue,
  globalStyles,
  ListEmptyComponent,
  Page,
  Rating,
  SmallSpinner,
  StatusBadge,
  Text,
} from '@/ui'
import { ContactDetails } from '../details/cards/ContactDetails'
import { PeriodDetails } from '../details/cards/PeriodDetails'
import { TITLE } from '../looks'
import { firstAssignment, getBookingStatus, isBookingCompleted, withWholeSpan } from '../rules'
import { useOwnShare } from '../useOwnShare'
import { useHasRated } from './useHasRated'

/**
 * Shared by the modal and, without `open` and `onClose`, by its content.
 */
type ContractsListItemInfoProps = {
  open?: boolean
  onClose?: () => void
  itemId?: number
  /** Talents read more of it, and can end it there. */
  isTalent?: boolean
  /**
   * Offered in the talent's layout, and there while the status is "assigned".
   */
  onEndContract?: () => unknown
  /**
   * Used by the supplier's layout; it receives the booking's customer as the one to be rated.
   */
  onOpenFeedbackModal: (customer: Person | undefined) => void
}

/** A contract in full. */
export function ContractsListItemInfo({ open, onClose = () => {}, ...props }: ContractsListItemInfoProps) {
  // `isTalent` also shapes the modal: suppliers get a close button and a slightly taller sheet.
  const t = useT()
  return (
    <BottomModal
      show={open}
      onClose={onClose}
      hasCloseButton={!props.isTalent}
      height={props.isTalent ? '85%' : '92%'}
      label={t('brv_label_details')}
    >
      <Content {...props} />
    </BottomModal>
  )
}

type ContentProps = Omit<ContractsListItemInfoProps, 'open' | 'onClose'>

function Content({ itemId, ...props }: ContentProps) {
  const query = queries.bookings.useFetchBookingItem({ id: itemId })
  // Hooks can't be called conditionally, so the function is fetched here and applied once there is
  // a booking.
  const ownShare = useOwnShare()
  // The share comes first and its span second, as in the list row, so both show the same times.
  // Undefined until the booking has arrived.
  const booking = query.data?.booking && withWholeSpan(ownShare(query.data.booking))
  const Details = props.isTalent ? TalentDetails : SupplierDetails
  // Checked before the query's state: a booking already at hand stays on screen during a refetch
  // and after a failed one.
  if (booking) return <Details {...props} booking={booking} />
  // Nothing to show yet: a spinner during a fetch, otherwise the empty component, which gets the
  // query to tell what happened.
  return query.isFetching ? <SmallSpinner /> : <ListEmptyComponent query={query} />
}

type DetailsProps = ContentProps & { booking: Booking }

/**
 * The talent's layout. Of each question the first answer is shown, translated like the question
 * itself; a question without answers has no value.
 */
function TalentDetails({ booking, onEndContract }: DetailsProps) {
  const t = useT()
  // `pools` may be null or undefined, so the lists inside are read with `?.` down to their length.
  const { department, batches_settings: pools } = booking
  // Translated once, for both the head and the service row.
  const service = booking.service && t(booking.service.name)
  // Each entry is a label or something falsy. Three talents and no suppliers give [label, 0], and
  // the filter below drops the 0 before joining.
  const resources = [
    pools?.internal_pool?.talents?.length && t('brv_label_talents'),
    pools?.external_pool?.suppliers?.length && t('brv_label_suppliers'),
  ]
  return (
    <>
      <View style={styles.head}>
        <Avatar avatarUrl={firstAssignment(booking)?.talent?.avatar_url} shape="square" size={32} />
        <Text accessibilityRole="header" {...TITLE} text={service} style={globalStyles.flex1} />
        <StatusBadge status={booking.status_id} />
      </View>
      <Page contentContainerStyle={globalStyles.padding0}>
        <DetailCard>
          <PeriodDetails booking={booking} />
          <DetailRow label={t('brv_label_company_name')} value={department?.company?.name} capitalize={false} />
          <DetailRow label={t('brv_label_department')} value={department?.name} capitalize={false} />
        </DetailCard>
        <DetailCard heading={t('brv_label_talent_details')}>
          <DetailRow label={t('brv_label_service')} value={service} />
          {booking.questions?.map(({ id, question, answers = [] }) => (
            <DetailRow key={id} label={t(question)} value={answers[0] && t(answers[0].answer)} textProps={LONG} />
          ))}
          <DetailRow label={t('brv_label_assigned_talent')} value={firstAssignment(booking)?.talent?.name} />
          <DetailRow label={t('brv_label_talent_resource')} value={resources.filter(Boolean).join('\n')} />
          <DetailRow
            label={t('brv_label_rating')}
            renderValue={<Rating readonly imageSize={16} style={globalStyles.alignSelfStart} />}
          />
        </DetailCard>
        <Feedback booking={booking} />
        <ContactDetails contacts={booking.notification_types} />
        <Attachments booking={booking} />
        {getBookingStatus(booking) === 'assigned' ? (
          <WideButton title={t('brv_label_end_contract')} onPress={onEndContract} />
        ) : null}
      </Page>
    </>
  )
}

function SupplierDetails({ booking, onOpenFeedbackModal }: DetailsProps) {
  const t = useT()
  // Forgotten when the sheet closes.
  const [isWhole, setIsWhole] = useState(false)
  // Governs both the feedback button and the one that unfolds the rest.
  const isCompleted = isBookingCompleted(booking)
  // Hides the feedback button after a rating, by the same hook as the list row.
  const hasRated = useHasRated(booking)
  // Attachments and contacts show at once while work is assigned or in progress. A completed
  // contract shows them after "view all details" is pressed; a pending one has no such button and
  // stays without them.
  const hasDetails = isWhole || ['assigned', 'inprogress'].includes(getBookingStatus(booking))
  return (
    <Page contentContainerStyle={globalStyles.padding0}>
      <View style={styles.head}>
        <Avatar avatarUrl={booking.customer?.avatar_url} shape="square" size={48} />
        <Text accessibilityRole="header" {...TITLE} text={booking.customer?.name} style={globalStyles.flex1} />
        {isCompleted && !hasRated ? (
          <Button
            newDesignStytem
            size="small"
            title={t('brv_label_give_feedback')}
            onPress={() => onOpenFeedbackModal(booking.customer)}
          />
        ) : null}
      </View>
      <Feedback booking={booking} />
      <DetailCard>
        <PeriodDetails booking={booking} />
        <DetailRow label={t('brv_label_assigned_talent')} value={firstAssignment(booking)?.talent?.name} />
      </DetailCard>
      {hasDetails ? <Attachments booking={booking} /> : null}
      {hasDetails ? <ContactDetails contacts={booking.notification_types} /> : null}
      {isCompleted && !isWhole ? (
        <WideButton title={t('brv_label_view_all_details')} onPress={() => setIsWhole(true)} />
      ) : null}
    </Page>
  )
}

/**
 * The cards below take the reduced booking, not the fetched one.
 */
type PartProps = { booking: Booking }

function Feedback({ booking }: PartProps) {
  const t = useT()
  // The first feedback, or undefined; a completed booking without one still gets the card, with no
  // starting value for the rating.
  const feedback = booking.feedbacks?.[0]
  // Stands after the hook above, so that the hook runs on every render, whether or not the card is
  // shown.
  if (!isBookingCompleted(booking)) return null
  return (
    <DetailCard heading={t('brv_label_customer_feedback')}>
      <Rating readonly imageSize={24} startingValue={feedback?.rating} style={globalStyles.alignSelfStart} />
      <DetailValue text={feedback?.comment} />
    </DetailCard>
  )
}

function Attachments({ booking }: PartProps) {
  const t = useT()
  // Missing files count as an empty list. Joining that gives an empty string, which `||` replaces
  // by the "no attachments" text; `??` would let it through.
  const names = (booking.files ?? []).map(({ name }) => name)
  return (
    <DetailCard heading={t('brv_label_attachments')}>
      <DetailValue text={names.join('\n') || t('brv_label_no_attachments')} />
    </DetailCard>
  )
}

/**
 * The look is fixed here; callers choose the title and the handler.
 */
const WideButton = (props: Pick<ComponentProps<typeof Button>, 'title' | 'onPress'>) => (
  <Button newDesignStytem type="outline" containerStyle={globalStyles.margin16} {...props} />
)

/**
 * For the answers to the booking's questions, which may run to five lines.
 */
const LONG = { numberOfLines: 5 }

/**
 * White like a card, so that the head stands out as a block of its own above the details.
 */
const styles = {
  head: { ...globalStyles.rowAlignCenter, gap: 12, padding: 16, ...globalStyles.bgWhite },
} satisfies Record<string, TextStyle>
