// The way to the server. Modules in this folder import each other directly.
// Where a resource has several names, use `users`, `files` and `leaves`, as its file is called, and `auth` for the account.
export * as queries from './queries'
export * as mutations from './mutations'
export * as validators from './validators'
export * as constants from './constants'
export * as helpers from './helpers'
export * as UserSettingsContext from './client/userSettings'
export { useUserSettingsContext } from './client/userSettings'
