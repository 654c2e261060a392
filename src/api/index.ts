// The way to the server. Modules in this folder import each other directly.
export * as queries from './queries'
export * as mutations from './mutations'
export * as validators from './validators'
export * as constants from './constants'
export * as helpers from './helpers'
export * as UserSettingsContext from './client/userSettings'
export { useUserSettingsContext } from './client/userSettings'
