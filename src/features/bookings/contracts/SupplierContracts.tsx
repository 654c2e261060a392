/*
 * Lists a supplier's bookings and keeps one detail view and one rating sheet beside the list, so
 * that rows needn't hold either. A row reports its id upwards: viewing stores it in `openId`,
 * which opens the details, while rating hands id and customer to the `rating` sheet. Ending a
 * contract goes through `useCancelling`, from the row or from the details alike, and its callback
 * closes the details if they still show that booking.
 */
import { useState } from 'react'
import { View } from 'react-native'
import type { Person } from '@/api/bookings'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, QueryList, useSheet } from '@/ui'
import { BookingsScreen, type BookingsListProps } from '../list/BookingsScreen'
import { useBookingsList } from '../list/useBookingsList'
import { FeedbackModal } from '../rating/FeedbackModal'
import { useCancelling } from '../useCancelling'
import { ContractsListItem } from './ContractsListItem'
import { ContractsListItemInfo } from './ContractsListItemInfo'

/** A supplier's bookings as contracts with its customers. */
export const Contracts = ({ navigation }: Pick<ScreenProps<'My Bookings'>, 'navigation'>) => (
  <BookingsScreen navigation={navigation} List={ContractsList} hasTitle={false} />
)

/**
 * One string with commas inside the array, not one entry per relation. Rows count on `feedbacks`
 * and `customer` being among them, for the rating.
 */
const INCLUSIONS = [
  'service,customer,feedbacks,timeslots,assigned_timeslots.external_department,booking_group_time_range',
]

function ContractsList({ type, filters }: BookingsListProps) {
  const t = useT()
  const list = useBookingsList(
    { type, active: true, filters, queryParams: { inclusions: INCLUSIONS } },
    { refetchOnMount: 'always' },
  )
  // Undefined means the details are closed; `open` is derived from it, so there is no second flag
  // to keep in step.
  const [openId, setOpenId] = useState<number>()
  const rating = useSheet<{ id?: number; customer?: Person }>()
  // Looked up anew on each render, so a refetched list gives the current record. It is undefined
  // once the booking has left the list, and cancelling from the details then passes on the id
  // alone.
  const contract = list.data?.list.find(({ id }) => id === openId)
  const close = () => setOpenId(undefined)
  // The user may read another contract by now.
  const { cancelBooking } = useCancelling('contract', (id) => setOpenId((shown) => (shown === id ? undefined : shown)))

  return (
    <View style={globalStyles.flex1}>
      <QueryList
        query={list}
        data={list.data?.list}
        keyExtractor={({ id }) => `booking-list-item-${id}`}
        renderItem={({ item }) => (
          <ContractsListItem
            item={item}
            onViewItemDetails={() => setOpenId(item.id)}
            onEndContract={() => cancelBooking(item.id, item)}
            onOpenFeedbackModal={(customer) => rating.open({ id: item.id, customer })}
          />
        )}
      />
      <ContractsListItemInfo
        open={openId !== undefined}
        onClose={close}
        itemId={openId}
        onEndContract={() => openId && cancelBooking(openId, contract)}
        onOpenFeedbackModal={(customer) => rating.open({ id: openId, customer })}
      />
      {type === 'historic' ? (
        <FeedbackModal
          title={t('brv_label_give_feedback_customer')}
          itemId={rating.item?.id}
          receiverInfo={rating.item?.customer}
          feedbackModalRef={rating.reference}
        />
      ) : null}
    </View>
  )
}
