/*
 * Prepares the talents that match one booking and the handlers with which the sheet sends
 * requests, assigns or unfolds an explanation. The query waits for a booking id, and its result
 * passes through `talentsOf`, so the handlers work on a plain array. `explainedIds` is the state
 * kept here; requests and assignments go straight out through the optional callbacks.
 */
import { useState } from 'react'
import { queries } from '@/api'
import type { Talent } from '@/api/users'
import type { AssignedBooking, AssignTalentSheetProps } from './AssignTalentSheet'
import { ASKING_ANEW, talentsOf, type TalentSearch } from './useTalentSearch'

/** The talents for a booking, as long as the sheet is open, and what may be asked of its opener. */
export function useAssignTalentSheet<Booking extends AssignedBooking>(
  { booking, onSendRequest, onAssign }: AssignTalentSheetProps<Booking>,
  { keyword, sort }: TalentSearch,
) {
  // 0 stands for no booking; as it is falsy, it also keeps the query below disabled.
  const booking_id = booking?.id ?? 0
  const query = queries.bookings.useGetMatchingTalentsQuery(
    { payload: { booking_id }, sort, search: keyword },
    { ...ASKING_ANEW, enabled: Boolean(booking_id) },
  )
  const talents = talentsOf(query)
  // `explain` toggles an id: with [4, 7], explaining 7 leaves [4], and explaining 9 gives [4, 7,
  // 9].
  const [explainedIds, setExplainedIds] = useState<number[]>([])

  return {
    states: { talents, explainedIds },
    eventHandlers: {
      explain: ({ id }: Talent) =>
        setExplainedIds((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
      sendRequest: (item: Talent) => onSendRequest?.({ booking_id, item, talent_ids: [item.id] }),
      sendRequestToAll: () => {
        // Narrowed to the sendable talents among those found by the current search; where there
        // are none, the callback still runs, with an empty `talent_ids`.
        const sendable = talents.filter((talent) => talent.sendable)
        return onSendRequest?.({ booking_id, talent_ids: sendable.map(({ id }) => id) }, 'all')
      },
      // Booking fields are spread last and win: talent 5 on booking 9 gives an `item` with id 9,
      // so the talent's id travels in `talent_id`.
      assign: (talent: Talent) =>
        booking && onAssign?.({ booking_id, talent_id: talent.id, item: { ...talent, ...booking } }),
    },
    apis: { query },
  }
}
