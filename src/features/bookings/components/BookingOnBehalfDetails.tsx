import type { Company } from '@/api/companies'
import type { Department } from '@/api/departments'
import type { Municipality } from '@/api/municipalities'

type BookingOnBehalfDetailsProps = {
  municipality?: Municipality
  company?: Company
  department?: Department
  customer?: { name: string }
}

/** Still to come. */
export const BookingOnBehalfDetails = (_: BookingOnBehalfDetailsProps) => null
