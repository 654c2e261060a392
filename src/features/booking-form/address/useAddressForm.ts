import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { useFilledIn } from '@/api/helpers/filledIn'
import type { NewLocation } from '@/api/locationManagers'
import { addressOf, type Place } from '@/api/places'
import type { AddressSheetProps } from './AddressSheet'
import { missingFields, type MissingFields } from './rules'

/** One address while it is being entered or changed. */
export function useAddressForm({ locationObject, onSaveChanges }: AddressSheetProps, close: () => void) {
  const { getActiveDeptID } = useUserSettingsContext()
  const [entry, setEntry] = useState<NewLocation>(
    locationObject ?? { address: '', town: '', department_id: getActiveDeptID ?? undefined },
  )
  useFilledIn(entry)
  const [isEdited, setIsEdited] = useState(false)
  const [errors, setErrors] = useState<MissingFields>({})
  const town = useRef<TextInput>(null)

  const change = (fields: Partial<NewLocation>) => {
    setIsEdited(true)
    setEntry((current) => ({ ...current, ...fields }))
    setErrors((current) => ({
      address: 'address' in fields ? undefined : current.address,
      town: fields.town === undefined ? current.town : undefined,
    }))
  }

  return {
    states: { entry, errors },
    refs: { town },
    eventHandlers: {
      change,
      /** A new address isn't where the place lies that was picked before. A saved one is only corrected. */
      typeAddress: (address: string) => change({ address, ...(!locationObject && { coordinates: undefined }) }),
      pick: (place: Place) => {
        change(addressOf(place))
        town.current?.focus()
      },
      async save() {
        const missing = missingFields(entry)
        if (missing) return setErrors(missing)
        if (!isEdited || (await onSaveChanges(entry))) close()
      },
    },
  }
}
