import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext } from '@/api'
import { timesOf } from '@/api/bookingRequests'
import { mayIgnore } from '../mayIgnore'
import { useProgress } from '../useProgress'
import { useRequestsList } from '../useRequestsList'

type Reply = Parameters<ReturnType<typeof mutations.bookings.useReplyToPotentialBooking>['mutateAsync']>[0]

/** The requests of a list, the one whose details are open, and the replies to them. */
export function useOlderRequests(newBookingId?: number) {
  const list = useRequestsList(newBookingId)
  const { isSupplier, getActiveDeptID } = useUserSettingsContext()
  const reply = mutations.bookings.useReplyToPotentialBooking()
  const { progress, follow } = useProgress(reply, list.dataUpdatedAt, () => list.refetch({ cancelRefetch: false }))
  const [openId, setOpenId] = useState<number>()

  const [newId, setNewId] = useState<number>()
  if (newBookingId !== newId) {
    setNewId(newBookingId)
    setOpenId(newBookingId)
  }

  return {
    states: { openId, progress },
    eventHandlers: {
      open: setOpenId,
      close: () => setOpenId(undefined),
      /** Answers whether the server took it. */
      answer(booking_id: number, action: 'accept' | 'decline', who: Pick<Reply, 'talent_id' | 'supplier_id'>) {
        const booking = list.data?.list.find(({ id }) => id === booking_id)
        const isAccepted = action === 'accept'
        const times = isAccepted && booking ? timesOf(booking) : undefined
        return follow(booking_id, action, async () => {
          const isSure = isAccepted || !isSupplier || !booking || (await mayIgnore(booking, getActiveDeptID))
          return isSure && helpers.submit(reply, { booking_id, action, ...who, times })
        })
      },
      /** Closes the details of that booking, unless others are open by now. */
      leave: (id: number) => setOpenId((current) => (current === id ? undefined : current)),
    },
    apis: { list },
  }
}

export type OlderRequests = ReturnType<typeof useOlderRequests>
