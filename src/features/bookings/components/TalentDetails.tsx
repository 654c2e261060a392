import type { GivenBooking } from '../rules'

/** Still to come. */
export const TalentDetails = (_: { booking: GivenBooking }) => null
