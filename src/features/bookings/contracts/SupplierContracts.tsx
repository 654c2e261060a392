import { useRef, useState } from 'react'
import { View } from 'react-native'
import type { Person } from '@/api/bookings'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, QueryList, type SheetReference } from '@/ui'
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

const INCLUSIONS = ['service,customer,feedbacks']

function ContractsList({ type, filters }: BookingsListProps) {
  const t = useT()
  const list = useBookingsList(
    { type, active: true, filters, queryParams: { inclusions: INCLUSIONS } },
    { refetchOnMount: 'always' },
  )
  const feedbackSheet = useRef<SheetReference>(null)
  const [openId, setOpenId] = useState<number>()
  const [rated, setRated] = useState<{ itemId?: number; customer?: Person }>({})
  const close = () => setOpenId(undefined)
  const { cancelBooking } = useCancelling('contract', close)

  const rate = (id: number | undefined, customer: Person | undefined) => {
    setRated({ itemId: id, customer })
    feedbackSheet.current?.open()
  }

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
            onEndContract={() => cancelBooking(item.id)}
            onOpenFeedbackModal={(customer) => rate(item.id, customer)}
          />
        )}
      />
      <ContractsListItemInfo
        open={openId !== undefined}
        onClose={close}
        itemId={openId}
        onEndContract={() => openId && cancelBooking(openId)}
        onOpenFeedbackModal={(customer) => rate(openId, customer)}
      />
      {type === 'historic' ? (
        <FeedbackModal
          title={t('brv_label_give_feedback_customer')}
          itemId={rated.itemId}
          receiverInfo={rated.customer}
          feedbackModalRef={feedbackSheet}
        />
      ) : null}
    </View>
  )
}
