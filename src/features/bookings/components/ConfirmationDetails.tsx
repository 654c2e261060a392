import type { ConfirmationFill } from '@/api/confirmationFills'

/** Still to come. */
export const ConfirmationDetails = (_: { confirmationFills?: ConfirmationFill }) => null
