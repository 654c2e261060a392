/*
 * Lets the user pick a chat partner and shows the chat with that one. The partner is local state;
 * the IDs and names come from the proposal's context. The type of partner decides which ID is
 * passed on to Chat, so the two can't disagree.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { globalStyles, TabOptions } from '@/ui'
import { Chat } from '../chat/Chat'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'

/** The customer writes to the talent, and to the supplier who sent them; a supplier to the customer. */
export function ChatTab() {
  const { isSupplier } = useUserSettingsContext()
  const { memos, apis } = useBookingProposalDetailContext()
  const { getBookingID, getSupplierDepartmentID, getSupplierDepartmentName = '', getTalentID } = memos
  // Read on the first render only, which is soon enough because the tabs mount once the proposal
  // is loaded. Without a supplier department the talent is the partner from the start.
  const [partner, setPartner] = useState<'department' | 'user'>(getSupplierDepartmentID ? 'department' : 'user')
  const partners = [
    { label: getSupplierDepartmentName, value: 'department' as const },
    { label: apis.query.data?.talent?.name ?? '', value: 'user' as const },
  ]
  // The switch needs a department to switch to and isn't offered to suppliers, whose partner stays
  // as it was first set. The key mounts Chat anew when the partner changes, so no state of one
  // conversation slips into the other.
  return (
    <>
      {getSupplierDepartmentID && !isSupplier ? (
        <View style={styles.partners}>
          <TabOptions options={partners} selectedItem={partner} setSelectedItem={setPartner} />
        </View>
      ) : null}
      <Chat
        key={partner}
        modalID={getBookingID}
        memberID={partner === 'department' ? getSupplierDepartmentID : getTalentID}
        memberType={partner}
      />
    </>
  )
}

const styles = {
  partners: { ...globalStyles.tabsContainer, marginHorizontal: 16, marginVertical: 12 },
} satisfies Record<string, ViewStyle>
