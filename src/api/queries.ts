// Reading, by resource: `queries.bookings.useFetchMyBookings(..)`.
export * as auth from './session'
export * as verbiage from './verbiage'
