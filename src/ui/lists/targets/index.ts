// Picks whose settings a page shows: `<targets.AddTalentsModal ..>`.
export { AddTalentsModal, type TargetTab } from './AddTalentsModal'
export { CreateGroupModal, type NewGroup } from './group/CreateGroupModal'
export { ListEmptyComponent } from './ListEmptyComponent'
export { OwnerCards } from './OwnerCards'
export { PopUpMenu } from './PopUpMenu'
export { SubListModal } from './SubListModal'
export { TargetPicker, type SettingsOwner } from './TargetPicker'
