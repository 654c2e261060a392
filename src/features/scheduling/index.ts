// What other features and the app's frame may use of scheduling.
export * as SchedulingContext from './SchedulingContext'
export { ServiceButtons, useBoardHooks } from './board/ServiceButtons'
