/*
 * Shows a talent the requested bookings, to accept or ignore. Both answers take the same path:
 * `answer` sends the action with the id of the talent, and `leave` follows if it succeeded.
 */
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { RequestsList } from './RequestsList'
import { useOlderRequests } from './useOlderRequests'

type TalentRequestBookingsProps = {
  /** Opens the details of that booking. */
  newBookingId?: number
}

/** The bookings that a talent is asked to take. */
export function TalentRequestBookings({ newBookingId }: TalentRequestBookingsProps) {
  const t = useT()
  const { getActiveUserID: talent_id } = useUserSettingsContext()
  const requests = useOlderRequests(newBookingId)
  const { answer, leave } = requests.eventHandlers
  // Takes the action first and returns the handler that the list calls with a booking id.
  const reply = (action: 'accept' | 'decline') => async (id: number) => {
    if (await answer(id, action, { talent_id })) leave(id)
  }
  return (
    <RequestsList
      requests={requests}
      onIgnore={reply('decline')}
      take={{ title: t('brv_label_accept'), onPress: reply('accept') }}
    />
  )
}
