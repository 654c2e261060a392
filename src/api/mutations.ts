// Changing, by resource: `mutations.auth.useSigninReq()`.
export * as auth from './session'
export * as password from './session'
