import { useEffect, useEffectEvent } from 'react'
import { Page } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { emptyPools } from './recipientPools'
import { TalentPools } from './TalentPools'

/** The pools on a page of their own. They lose their members when the booking is to be assigned to nobody. */
export function BookingFormTalentPool() {
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  const { isRemoveAssignment: isOn } = bookingForm
  const reset = useEffectEvent(() => onUpdateBookingFormState(emptyPools))
  useEffect(() => {
    if (!isOn) reset()
  }, [isOn])
  return (
    <Page>
      <TalentPools />
    </Page>
  )
}
