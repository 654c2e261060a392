import { useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import type { Department } from '@/api/departments'
import type { Municipality } from '@/api/municipalities'
import type { Customer } from '@/api/users'
import { useBookingFormContext } from '../BookingFormContext'
import { isAssigned } from '../form'
import type { Sectors } from '../useFilling'
import { validateSectors, type SectorErrors } from './rules'

/** For whom a stored booking was made, if a supplier made it. */
const sectorsOf = ({ middleman_department_id, department, customer }: Booking): Sectors =>
  middleman_department_id ? { municipality: department?.company?.municipality, department, customer } : {}

/** For whom a supplier books, where customers let it do so. */
export function useBehalf() {
  const { isSupplier, getActiveDeptID: supplier_department_id } = useUserSettingsContext()
  const { bookingForm, isEdit, storedBooking, sectors: made, setSectors } = useBookingFormContext()
  const chosen = made ?? (storedBooking ? sectorsOf(storedBooking) : {})
  const [errors, setErrors] = useState<SectorErrors>({})
  const { municipality, department, customer } = chosen

  const filter = { supplier_department_id, allowed_department_behalf: true }
  const includes = ['department']
  // A supplier's booking for itself stays one when it is changed, and what a talent has stays with its customer.
  const isSettled = isEdit && (!storedBooking?.middleman_department_id || isAssigned(bookingForm))
  const isOffered = isSupplier && !isSettled
  const sectors = queries.sectors.useFetchBehalfSectors({ filter, includes }, { enabled: isOffered })
  const { behalfSectors = {}, data } = sectors
  const customers = queries.users.useFetchCustomers({ department_id: department?.id }, { enabled: Boolean(department) })
  const isShown = isOffered && Boolean(data?.list.length)

  const choose = (sectors: Sectors, mended: keyof Sectors) => {
    setSectors(sectors)
    setErrors({ ...errors, [mended]: undefined })
  }

  /** Whether the choice is complete; what is missing is marked. */
  const check = () => {
    const missing = isShown ? validateSectors(chosen) : null
    setErrors(missing ?? {})
    return !missing
  }

  const companies = Object.values(municipality ? (behalfSectors[municipality.id]?.companies ?? {}) : {})
  return {
    /** Until they are there nobody knows whether a customer has to be chosen. */
    sectors,
    isMissing: isOffered && !data && Boolean(sectors.error),
    isShown,
    chosen,
    errors,
    municipalities: Object.values(behalfSectors).map((sector) => sector.municipality),
    sections: companies.map(({ company, departments }) => ({
      key: String(company.id),
      title: company.name,
      data: Object.values(departments).map((each) => ({ ...each.department, company })),
    })),
    customers,
    chooseMunicipality: (next: Municipality) => choose({ municipality: next }, 'municipality'),
    chooseDepartment: (next: Department) => choose({ municipality, department: next }, 'department'),
    chooseCustomer: (next: Customer) => choose({ ...chosen, customer: next }, 'customer'),
    check,
    /** What the choice says of the booking. */
    fields: isShown &&
      department &&
      customer && {
        department_id: department.id,
        customer_id: customer.id,
        ...(!isEdit && {
          external_department_id: supplier_department_id,
          is_supplier: 'bookings/as-middleman' as const,
        }),
        behalf_of: {
          customer: customer.name,
          company: department.company?.name ?? '',
          municipality: municipality?.name ?? '',
          department: department.name,
        },
      },
  }
}

export type Behalf = ReturnType<typeof useBehalf>
