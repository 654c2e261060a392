import { Chat } from '../chat/Chat'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'

/** The customer writes to whoever sent the proposal. */
export function ChatTab() {
  const { getBookingID, getSupplierDepartmentID, getTalentID } = useBookingProposalDetailContext().memos
  return (
    <Chat
      modalID={getBookingID}
      memberID={getSupplierDepartmentID ?? getTalentID}
      memberType={getSupplierDepartmentID ? 'department' : 'user'}
    />
  )
}
