// What other features may use of leaves.
export { StatusBadge } from './StatusBadge'
