import { View, type ViewStyle } from 'react-native'
import { AssignTalentSheet, BookingsListItemInfo } from '@/features/bookings'
import { globalStyles, QueryList } from '@/ui'
import { NoRequests } from '../NoRequests'
import { openPart } from '../openPart'
import { RequestsItem } from './RequestsItem'
import { isWhole } from './useReplies'
import { useRequests } from './useRequests'

type RequestsProps = {
  /** Opens the details of that booking. */
  newBookingId?: number
}

/** The bookings that the user is asked to take, and all ways to answer. */
export function Requests({ newBookingId }: RequestsProps) {
  const { states, memos, eventHandlers, replies, apis, refs } = useRequests(newBookingId)
  const { isSupplier, openGroups } = states
  const { details, assigning } = refs
  const shown = details.item
  const assigned = assigning.item
  return (
    <View style={[globalStyles.flex1, globalStyles.bgWhite]}>
      <QueryList
        isBinding
        query={apis.list}
        data={memos.rows}
        keyExtractor={({ id }) => `bookings-list-item-${id}`}
        renderItem={({ item }) => (
          <RequestsItem
            booking={item}
            progress={replies.progress[item.id]}
            isSupplier={isSupplier}
            isOpen={openGroups.includes(item.id)}
            onToggle={eventHandlers.toggleGroup}
            onViewItemDetails={details.open}
            onAccept={replies.accept}
            onIgnore={replies.ignore}
            onAssignButtonPress={assigning.open}
            onSubmitProposal={eventHandlers.makeProposal}
          />
        )}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={<NoRequests query={apis.list} />}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={globalStyles.paddingVertical16}
      />
      <BookingsListItemInfo
        reference={details.reference}
        itemId={shown?.id}
        preview={shown && isWhole(shown) ? shown : null}
        shareOf={openPart}
        error={states.refusal}
        isAnswered={Boolean(shown && replies.progress[shown.id])}
        onAccept={replies.accept}
        onIgnore={replies.ignore}
        onAssignButtonPress={assigning.open}
        onClose={eventHandlers.forgetRefusal}
      />
      {isSupplier ? (
        <AssignTalentSheet
          reference={assigning.reference}
          booking={assigned}
          requestsSentTo={memos.asked}
          isLoading={Boolean(assigned && replies.progress[assigned.id])}
          onSendRequest={(request) => assigned && replies.forward(assigned, request)}
          onAssign={
            assigned && memos.isAssignable
              ? ({ talent_id, item }) =>
                  replies.assign(assigned, { id: talent_id, name: item.name }, () =>
                    eventHandlers.closeSheetsOf(assigned.id),
                  )
              : undefined
          }
          onClose={replies.forgetSent}
        />
      ) : null}
    </View>
  )
}

const Line = () => <View style={styles.line} />

const styles = {
  line: { ...globalStyles.borderBottom1, marginHorizontal: 16 },
} satisfies Record<string, ViewStyle>
