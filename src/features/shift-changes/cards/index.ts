// What the pages of a request are made of.
export { ApprovalNote } from './ApprovalNote'
export { ShiftByTalent } from './ShiftByTalent'
export { ShiftItem, shiftOf, shiftsOfTalent, type ShiftItemProps } from './ShiftItem'
export { SwapTransferIndicator } from './SwapTransferIndicator'
export { TalentItem, type Candidate } from './TalentItem'
export { TalentItemWithShift } from './TalentItemWithShift'
export { ToggleScheduleViewButton } from './ToggleScheduleViewButton'
export { ToggleSwapOffersButton } from './ToggleSwapOffersButton'
