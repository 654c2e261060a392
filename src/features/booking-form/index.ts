// What other features may use of the booking form.
export { AddressSheet } from './address/AddressSheet'
