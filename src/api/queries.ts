// Reading, by resource: `queries.bookings.useFetchMyBookings(..)`.
export * as auth from './session'
export * as locationManagers from './locationManagers'
export * as verbiage from './verbiage'
