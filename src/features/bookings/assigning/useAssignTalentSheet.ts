import { useState } from 'react'
import { mutations } from '@/api'
import type { Talent } from '@/api/users'
import type { AssignedBooking, AssignTalentSheetProps } from './AssignTalentSheet'
import { useTalentSearch } from './useTalentSearch'

export function useAssignTalentSheet<Booking extends AssignedBooking>(props: AssignTalentSheetProps<Booking>) {
  const { booking, isLoading = false, onSendRequest, onAssign } = props
  const booking_id = booking?.id
  const { mutate, isPending, error } = mutations.bookings.useGetMatchingTalents()
  const [explainedIds, setExplainedIds] = useState<number[]>([])

  const search = useTalentSearch({
    subject: booking_id,
    isFetching: isPending || isLoading,
    error,
    find(query, onFound) {
      if (!booking_id) return
      mutate({ payload: { booking_id }, ...query }, { onSuccess: ({ data }) => onFound(data?.users ?? []) })
    },
  })

  return {
    states: { search, explainedIds },
    eventHandlers: {
      explain: ({ id }: Talent) =>
        setExplainedIds((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
      sendRequest: (item: Talent) => booking_id && onSendRequest?.({ booking_id, item, talent_ids: [item.id] }),
      sendRequestToAll() {
        const sendable = search.states.talents.filter((talent) => talent.sendable)
        return booking_id && onSendRequest?.({ booking_id, talent_ids: sendable.map(({ id }) => id) }, 'all')
      },
      assign: (talent: Talent) =>
        booking_id && onAssign?.({ booking_id, talent_id: talent.id, item: { ...talent, ...booking } }),
    },
  }
}
