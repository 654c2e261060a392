/*
 * Shows one requested booking in full in a modal, with the same two answers as its row in the
 * list. `RequestsItemInfo` is the shell that opens when there is an `itemId`; `Content` fetches
 * that booking and draws it. The progress and the handlers come from the parent, so an answer
 * begun here or in the row shows in both.
 */
import { ScrollView, View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { AttachmentsDetails, ContactDetails, PeriodDetails, TITLE } from '@/features/bookings'
import { useT } from '@/i18n'
import {
  Avatar,
  BarButton,
  BottomModal,
  DetailCard,
  Footer,
  globalStyles,
  ListEmptyComponent,
  SmallSpinner,
  Text,
} from '@/ui'
import { openSpan } from '../openPart'
import type { RequestActions } from './RequestsItem'

type RequestsItemInfoProps = RequestActions & {
  /** The booking to show; without one nothing is open. */
  itemId?: number
  onClose: () => void
}

/** What the user is asked to take. */
export function RequestsItemInfo({ onClose, ...props }: RequestsItemInfoProps) {
  // The test below is against undefined and not for truthiness, so whether the modal is open
  // depends solely on an id being set.
  const t = useT()
  return (
    <BottomModal
      show={props.itemId !== undefined}
      onClose={onClose}
      hasCloseButton
      height="92%"
      label={t('brv_label_booking_details')}
    >
      <Content {...props} />
    </BottomModal>
  )
}

/**
 * The id sent with an answer is that of the fetched booking, so there are no buttons to press
 * until it has loaded.
 */
function Content({ itemId, progress, onIgnore, take }: Omit<RequestsItemInfoProps, 'onClose'>) {
  const t = useT()
  const query = queries.bookings.useFetchBookingItem({ id: itemId })
  const booking = query.data?.booking
  // The booking is checked before the fetching, so details already on screen stay there during a
  // refetch. Without a booking the spinner shows while fetching, and afterwards the empty
  // component gets the query.
  if (!booking) return query.isFetching ? <SmallSpinner /> : <ListEmptyComponent query={query} />
  // Further down, `openSpan(booking)` is spread after the booking, so that its fields replace the
  // booking's own in the period.
  const { id, customer, department, service } = booking
  return (
    <>
      <ScrollView style={globalStyles.flex1}>
        <View style={styles.head}>
          <Avatar avatarUrl={customer?.avatar_url} shape="square" size={48} />
          <Text
            accessibilityRole="header"
            {...TITLE}
            text={`${department?.name ?? ''} ${t('brv_label_needs_a')} ${t(service?.name ?? '')}`}
            style={globalStyles.flex1}
          />
        </View>
        <DetailCard>
          <PeriodDetails booking={{ ...booking, ...openSpan(booking) }} />
        </DetailCard>
        <AttachmentsDetails attachments={booking.files} />
        <ContactDetails contacts={booking.notification_types} />
      </ScrollView>
      <Footer>
        <BarButton
          title={t('brv_label_ignore')}
          loading={progress === 'decline'}
          disabled={Boolean(progress)}
          onPress={() => onIgnore(id)}
        />
        <BarButton
          isFilled
          title={take.title}
          loading={progress === 'accept'}
          disabled={Boolean(progress)}
          onPress={() => take.onPress(id)}
        />
      </Footer>
    </>
  )
}

const styles = {
  head: { ...globalStyles.rowAlignCenter, ...globalStyles.bgWhite, gap: 12, padding: 16 },
} satisfies Record<string, ViewStyle>
