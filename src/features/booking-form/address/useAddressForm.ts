import { useRef, useState } from 'react'
import type { TextInput } from 'react-native'
import { mutations } from '@/api'
import type { ApiResponse } from '@/api/client/gateway'
import { useFormState } from '@/api/helpers/filledIn'
import { submit } from '@/api/helpers/response'
import { format, now } from '@/api/helpers/time'
import type { NewLocation } from '@/api/locationManagers'
import { addressOf, type Place } from '@/api/places'
import type { AddressSheetProps } from './AddressSheet'
import { missingFields, type WrongFields } from './rules'

const EMPTY = { address: '', town: '' }

/** One address while it is being entered or changed. */
export function useAddressForm({ locationObject, onAdded, onUse }: AddressSheetProps, close: () => void) {
  const [entry, setEntry] = useFormState<NewLocation>(locationObject ?? EMPTY)
  const [isEdited, setIsEdited] = useState(false)
  const [errors, setErrors] = useState<WrongFields>({})
  const town = useRef<TextInput>(null)
  // Here, and not on the page: both belong to the department in which the form was opened, and what is lost in one opening
  // is corrected in that one alone.
  const add = mutations.locationManagers.useAddNewLocation()
  const update = mutations.locationManagers.useUpdateLocationWithId()

  const change = (fields: Partial<NewLocation>) => {
    setIsEdited(true)
    setEntry((current) => ({ ...current, ...fields }))
    setErrors((current) => ({
      address: 'address' in fields ? undefined : current.address,
      town: fields.town === undefined ? current.town : undefined,
    }))
  }

  const onError = (failure: unknown) => {
    const { address, town } = (failure as Partial<ApiResponse>).errors ?? {}
    setErrors({ address: address?.[0], town: town?.[0] })
  }

  const store = () => {
    if (!locationObject) {
      return submit(add, entry, {
        successTitle: 'brv_toast_location_added_successfully',
        errorTitle: 'brv_toast_something_went_wrong_adding_location',
        onSuccess: ({ data }) => data?.location_manager && onAdded?.(data.location_manager),
        onError,
      })
    }
    const updated_at = format(now(), 'YYYY-MM-DD HH:mm:ss')
    return submit(
      update,
      { ...locationObject, ...entry, updated_at, before: locationObject },
      {
        successTitle: 'brv_toast_location_updated_successfully',
        errorTitle: 'brv_toast_something_went_wrong_updating_location',
        onError,
      },
    )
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
        if (onUse) onUse(entry)
        if (onUse || !isEdited || (await store())) close()
      },
    },
  }
}
