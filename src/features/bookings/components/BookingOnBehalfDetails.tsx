import type { Company, Department, Municipality } from '@/api/currentUser'

type BookingOnBehalfDetailsProps = {
  municipality?: Municipality
  company?: Company
  department?: Department
  customer?: { name: string }
}

/** Still to come. */
export const BookingOnBehalfDetails = (_: BookingOnBehalfDetailsProps) => null
