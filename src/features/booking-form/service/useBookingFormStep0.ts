/*
 * Serves the step of the booking form in which a service is picked from a searchable grid. The
 * rows stay empty until the sectors and, for a new booking, the shortcuts have loaded. A press
 * writes the service and its answers to the shared form context; going on checks behalf first,
 * then adds its fields and opens the next step. The search text is local to this hook.
 */
import type { FlashListRef } from '@shopify/flash-list'
import { useRef, useState } from 'react'
import { useUserSettingsContext } from '@/api'
import type { Service } from '@/api/services'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { searchIn } from '@/ui'
import { placeFor } from '../address/rules'
import { useBookingFormContext } from '../BookingFormContext'
import { useBookingPrefills, useBookingServices } from '../choices'
import { answersFrom, shortcutOf } from '../loading'
import { getChunkedServices } from '../services'
import { useBehalf } from './useBehalf'

export function useBookingFormStep0() {
  const t = useT()
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  const form = useBookingFormContext()
  const { isEdit, storedBooking, isMarketplace, onUpdateBookingFormState } = form
  const { service_id } = form.bookingForm
  const [search, setSearch] = useState('')
  const behalf = useBehalf()
  const list = useRef<FlashListRef<readonly Service[]>>(null)
  const { useInternalPoolServicesList: services } = useBookingServices({ enableInternalPoolServices: true })
  // Somebody may have saved a shortcut since the last booking.
  const prefills = useBookingPrefills(
    { is_marketplace: isMarketplace ? 1 : 0 },
    { refetchOnMount: 'always', enabled: !isEdit },
  )
  // Waiting for the fetch after mount, not for cached data, keeps a press from using an outdated
  // shortcut. An edited booking doesn't fetch them, so it mustn't wait for them.
  const isReady = !behalf.sectors.isLoading && (isEdit || prefills.isFetchedAfterMount)

  const found = searchIn(services.data?.list ?? [], search, ({ name }) => t(name))
  const rows = isReady ? getChunkedServices(found, { id: storedBooking?.service_id }) : []

  /** A service brings its shortcut, or a fresh form. The booking that is edited keeps everything but the answers. */
  const handleServicePress = ({ id }: Service) => {
    // Pressing the chosen service again must not wipe the answers given so far.
    if (id === service_id) return
    if (isEdit) {
      const isOwn = id === storedBooking?.service_id
      return onUpdateBookingFormState({ service_id: id, questions: isOwn ? answersFrom(storedBooking) : [] })
    }
    const prefill = prefills.data?.list.find((each) => each.service_id === id) ?? null
    if (prefills.data && !prefill) form.resetForm()
    form.setBookingPrefills(prefill)
    // Later entries win: answers of a shortcut replace the empty list, and service_id stands last
    // so that the pressed service counts.
    onUpdateBookingFormState({ questions: [], ...(prefill && shortcutOf(prefill)), service_id: id })
  }

  const onNext = () => {
    // What is missing stands above the services.
    if (!behalf.check()) return list.current?.scrollToTop({ animated: true })
    // While editing, the department is set here just when behalf.fields brings one.
    const chosen = { ...(!isEdit && { department_id }), ...behalf.fields }
    onUpdateBookingFormState((latest) => ({ ...chosen, ...placeFor(chosen.department_id, latest) }))
    navigate('BookingFormStep1')
  }

  return {
    states: { search, service_id },
    setters: { setSearch },
    memos: { rows },
    eventHandlers: { handleServicePress, onNext },
    refs: { list },
    apis: {
      services: isReady ? services : { ...services, data: undefined, isFetching: true },
      behalf,
    },
  }
}
