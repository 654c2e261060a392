import type { BookingAddress } from '@/api/bookings'
import type { Address } from '@/api/companies'
import type { LocationManager, NewLocation } from '@/api/locationManagers'

/** The place of a booking in the form. One that was saved or typed keeps all its own fields. */
export type FormAddress = Partial<Omit<BookingAddress, 'id'> & Omit<LocationManager, 'id' | 'postcode'>> & {
  id?: BookingAddress['id']
}

/** The saved place that the address is, if it is one. */
export const locationIdOf = ({ id }: FormAddress) => (typeof id === 'number' ? id : null)

type Placed = { department_id: number | null; address: FormAddress }

/** Takes away the address of the department, or of its company, once the booking is for another one. */
export const placeFor = (department_id: number | null | undefined, form: Placed) =>
  form.department_id && department_id && form.department_id !== department_id && typeof form.address.id === 'string'
    ? { address: {}, location_manager_id: null }
    : {}

/** The place of the company or the department itself. */
export const fromOrganisation = (id: 'company' | 'department', place: Address): FormAddress => ({
  id,
  address_1: place.address,
  address_2: place.address_2,
  postcode: place.post_code,
  town: place.town_name,
  other_instruction: place.additional_info,
})

/** A saved place, or one that was only typed and so has no id. */
export const fromLocation = (location: LocationManager | NewLocation): FormAddress => ({
  ...location,
  postcode: location.postcode ?? '',
  address_1: location.address,
  address_2: location.location ?? '',
  other_instruction: location.additional_info ?? '',
})

/** Keys, or the server's words. */
export type WrongFields = { address?: string; town?: string }

/** What is missing, or nothing. */
export function missingFields({ address, town }: NewLocation): WrongFields | null {
  const missing = {
    ...(!address.trim() && { address: 'brv_label_address_required' }),
    ...(!town.trim() && { town: 'brv_label_town_required' }),
  }
  return Object.keys(missing).length ? missing : null
}
