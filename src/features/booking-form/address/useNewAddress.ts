import { useState } from 'react'
import { mutations } from '@/api'
import { submit } from '@/api/helpers/response'
import type { NewLocation } from '@/api/locationManagers'
import { useSheet } from '@/ui'
import { fromLocation } from './rules'
import type { SearchableAddressesSheetProps } from './SearchableAddressesSheet'

type NewAddress = Pick<SearchableAddressesSheetProps, 'onAddressSelect'> & {
  /** It is the booking's place, and won't be in the list. */
  onUsed: () => void
}

/** An address that isn't in the list yet: used once, or saved for later bookings too. */
export function useNewAddress({ onAddressSelect, onUsed }: NewAddress) {
  const sheet = useSheet()
  const [isKept, setIsKept] = useState(false)
  const addNewLocation = mutations.locationManagers.useAddNewLocation()

  const keep = (entry: NewLocation) =>
    submit(addNewLocation, entry, {
      successTitle: 'brv_toast_location_added_successfully',
      errorTitle: 'brv_toast_something_went_wrong_adding_location',
      // Who closed the sheet meanwhile has chosen something else, perhaps.
      onSuccess({ data }) {
        if (data?.location_manager && sheet.reference.current?.show)
          onAddressSelect(fromLocation(data.location_manager))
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
        onUsed()
        return true
      },
    },
  }
}
