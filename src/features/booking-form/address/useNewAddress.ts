import { useRef, useState } from 'react'
import { mutations } from '@/api'
import { submit } from '@/api/helpers/response'
import type { NewLocation } from '@/api/locationManagers'
import type { SheetReference } from '@/ui'
import { fromLocation } from './rules'
import type { SearchableAddressesSheetProps } from './SearchableAddressesSheet'

type NewAddress = Pick<SearchableAddressesSheetProps, 'onAddressSelect'> & {
  picker: { current: SheetReference | null }
}

/** An address that isn't in the list yet: used once, or saved for later bookings too. */
export function useNewAddress({ picker, onAddressSelect }: NewAddress) {
  const sheet = useRef<SheetReference>(null)
  const [isKept, setIsKept] = useState(false)
  const addNewLocation = mutations.locationManagers.useAddNewLocation()

  const keep = (entry: NewLocation) =>
    submit(addNewLocation, entry, {
      successTitle: 'brv_toast_location_added_successfully',
      errorTitle: 'brv_toast_something_went_wrong_adding_location',
      // Who closed the sheet meanwhile has chosen something else, perhaps.
      onSuccess({ data }) {
        if (data?.location_manager && sheet.current?.show) onAddressSelect(fromLocation(data.location_manager))
      },
    })

  return {
    states: { isKept },
    setters: { setIsKept },
    refs: { sheet },
    eventHandlers: {
      handleSaveChanges(entry: NewLocation) {
        if (isKept) return keep(entry)
        onAddressSelect(fromLocation(entry))
        picker.current?.close()
        return true
      },
    },
  }
}
