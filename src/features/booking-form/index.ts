// What the app's frame and other features may use of the booking form.
export { AddressSheet } from './address/AddressSheet'
export { AsLeft, Provider, type Opening } from './BookingFormContext'
