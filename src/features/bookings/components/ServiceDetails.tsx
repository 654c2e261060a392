/*
 * Renders null, whatever booking or display flags it is given.
 */
import type { GivenBooking } from '../rules'

type ServiceDetailsProps = { booking: GivenBooking; showHeading?: boolean; renderContainer?: boolean }

/** Still to come. */
export const ServiceDetails = (_: ServiceDetailsProps) => null
