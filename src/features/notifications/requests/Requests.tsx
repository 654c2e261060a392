import { View, type ViewStyle } from 'react-native'
import { AssignTalentSheet, BookingsListItemInfo } from '@/features/bookings'
import { globalStyles, QueryList } from '@/ui'
import { NoRequests } from '../NoRequests'
import { RequestsItem } from './RequestsItem'
import { useRequests } from './useRequests'

type RequestsProps = {
  /** Opens the details of that booking. */
  newBookingId?: number
}

/** The bookings that the user is asked to take, and all ways to answer. */
export function Requests({ newBookingId }: RequestsProps) {
  const { states, memos, eventHandlers, replies, apis, refs } = useRequests(newBookingId)
  const { selected, isSupplier, openGroups } = states
  return (
    <View style={[globalStyles.flex1, globalStyles.bgWhite]}>
      <QueryList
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
            onViewItemDetails={eventHandlers.showDetails}
            onAccept={replies.accept}
            onIgnore={replies.ignore}
            onAssignButtonPress={eventHandlers.chooseTalent}
            onSubmitProposal={eventHandlers.makeProposal}
          />
        )}
        ItemSeparatorComponent={Line}
        ListEmptyComponent={<NoRequests query={apis.list} />}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={globalStyles.paddingVertical16}
      />
      <BookingsListItemInfo
        reference={refs.detailsSheet}
        itemId={selected?.id}
        preview={states.preview}
        error={states.refusal}
        isAnswered={Boolean(selected && replies.progress[selected.id])}
        onAccept={replies.accept}
        onIgnore={replies.ignore}
        onAssignButtonPress={eventHandlers.chooseTalent}
        onClose={eventHandlers.forgetRefusal}
      />
      {isSupplier ? (
        <AssignTalentSheet
          reference={refs.assignSheet}
          booking={selected}
          requestsSentTo={selected && replies.requestsSentTo[selected.id]}
          onSendRequest={(request) => selected && replies.forward(selected, request)}
          onAssign={({ talent_id, item }) =>
            selected && replies.assign(selected, { id: talent_id, name: item.name }, eventHandlers.rememberSheets())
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
