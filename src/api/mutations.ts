// Changing, by resource: `mutations.auth.useSigninReq()`.
export * as auth from './session'
export * as locationManagers from './locationManagers'
export * as password from './session'
