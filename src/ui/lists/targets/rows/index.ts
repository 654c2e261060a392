// What can be added to the targets: one row each.
export { GroupItem } from './GroupItem'
export { ServiceItem } from './ServiceItem'
export { TalentsItem } from './TalentsItem'
