// What other features and the app's frame may use of proposals.
export { clearChatToken } from './chat/chatToken'
export { fileLink, getFileType, isImageFile } from './chat/rules'
export { useChatWebSocket } from './chat/useChatWebSocket'
export { GiveRatingSheet } from './detail/GiveRatingSheet'
export { MarkAvailabilityForProposalSheet } from './interviews/MarkAvailabilityForProposalSheet'
export { useBookingInterviews } from './interviews/useBookingInterviews'
export { useInterviewSchedule } from './interviews/useInterviewSchedule'
export { useBookingProposal } from './useBookingProposal'
