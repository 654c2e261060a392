import { useState } from 'react'
import { useSheet } from '@/ui'
import type { AddressSheetProps } from './AddressSheet'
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

  const onAdded: AddressSheetProps['onAdded'] = (location) => {
    // Who closed the sheet meanwhile has chosen something else, perhaps.
    if (sheet.reference.current?.show) onAddressSelect(fromLocation(location))
  }
  const onUse: AddressSheetProps['onUse'] = (entry) => {
    onAddressSelect(fromLocation(entry))
    onUsed()
  }

  return {
    states: { isKept },
    setters: { setIsKept },
    refs: { sheet },
    eventHandlers: isKept ? { onAdded } : { onUse },
  }
}
