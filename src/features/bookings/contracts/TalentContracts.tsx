/*
 * Shows a talent's bookings of one type in the shared bookings table, with a rating sheet for
 * historic ones. `useBookingsTab` supplies the query, the table's state and the sheet references;
 * the table and the feedback modal share that one `tab`, so a booking handed to `rating` there is
 * the one the modal rates. `NoContracts` stands in for an empty table and tells apart waiting,
 * failure and a true lack of bookings.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { View } from 'react-native'
import { ROW_RELATIONS } from '@/api/bookingRelations'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, isAwaited, ListEmptyComponent, Text, theme } from '@/ui'
import { BookingsScreen, type BookingsListProps } from '../list/BookingsScreen'
import { BookingsTable } from '../list/BookingsTable'
import { useBookingsTab } from '../list/useBookingsTab'
import { TITLE } from '../looks'
import { FeedbackModal } from '../rating/FeedbackModal'

/** A talent's bookings, marketplace ones among them, with feedback for the customers. */
export const Contracts = ({ navigation }: Pick<ScreenProps<'My Bookings'>, 'navigation'>) => (
  <BookingsScreen navigation={navigation} List={ContractsList} filterIconSize={24} />
)

/**
 * Adds to the relations the rows need what rating needs: the customer, and the feedback given so
 * far.
 */
const INCLUSIONS = [...ROW_RELATIONS, 'customer,feedbacks']

function ContractsList({ type, filters }: BookingsListProps) {
  const t = useT()
  const tab = useBookingsTab({ type, filters, inclusions: INCLUSIONS })
  // The reference holds a whole booking as its item, and only the customer's id is taken from it
  // for the receiver. Before anything is opened the item is undefined, hence the optional chaining
  // below.
  const { rating } = tab.refs
  return (
    <View style={globalStyles.flex1}>
      <BookingsTable
        tab={tab}
        isTalent
        showTalentDetails
        hasStatusOrder
        ListEmptyComponent={<NoContracts type={type} query={tab.apis.list} />}
      />
      {type === 'historic' ? (
        <FeedbackModal
          title={t('brv_label_give_feedback_customer')}
          itemId={rating.item?.id}
          receiverInfo={{ id: rating.item?.customer_id }}
          feedbackModalRef={rating.reference}
        />
      ) : null}
    </View>
  )
}

type NoContractsProps = Pick<BookingsListProps, 'type'> & Pick<ComponentProps<typeof ListEmptyComponent>, 'query'>

function NoContracts({ type, query }: NoContractsProps) {
  const t = useT()
  // An empty list proves nothing while the answer is awaited or after an error, so the shared
  // component handles both cases. Only a query that is through, or none at all, leads to the
  // message that there are no bookings.
  if (query && (isAwaited(query) || query.error)) return <ListEmptyComponent query={query} />
  return (
    <View style={[globalStyles.alignCenter, globalStyles.padding24, globalStyles.gap8]}>
      <Ionicons name="calendar-clear-outline" size={96} color={theme.colors.palettes.blue2} />
      <Text {...TITLE} align="center" text={`${t('brv_label_no')} ${type} ${t('brv_label_bookings')}`} />
      <Text size="size6" color="light2" align="center" text={t('brv_label_talent_bookings_description')} />
    </View>
  )
}
