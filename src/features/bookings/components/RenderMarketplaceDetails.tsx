import type { GivenBooking } from '../rules'

/** Still to come. */
export const RenderMarketplaceDetails = { Container: (_: { booking: GivenBooking }) => null }
