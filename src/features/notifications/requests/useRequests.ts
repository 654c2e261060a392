/*
 * Gathers what a list of waiting requests needs: the fetched list, the reply handling, one sheet
 * for a request's details and one for choosing talents. Outcomes come back from `useReplies`
 * through two callbacks: an answer closes the sheets of its booking, a refusal goes to `explain`.
 * A reply may arrive after the user has moved on, so both callbacks compare booking ids with what
 * the sheets show at that moment. Talents who were asked or have proposed are merged into one map
 * for the booking in the assigning sheet.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import type { BookingRefusal } from '@/api/bookingChange'
import type { Booking } from '@/api/bookings'
import { getActiveDepartment } from '@/api/client/currentUser'
import { seeksProposals } from '@/features/bookings'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { useSheet } from '@/ui'
import { describeRefusal } from '../outcomes'
import { useRequestsList } from '../useRequestsList'
import { nameOf } from './rules'
import { isWhole, useReplies, type Requested } from './useReplies'

/** The requests that wait for the user, and what is open of them. */
export function useRequests(newBookingId?: number) {
  const t = useT()
  const { isSupplier, isTalent, getActiveUserID, getActiveDeptID: department_id } = useUserSettingsContext()
  const list = useRequestsList(newBookingId)
  const details = useSheet<Requested>()
  const assigning = useSheet<Requested>()
  const [openGroups, setOpenGroups] = useState<number[]>([])
  const [refusal, setRefusal] = useState<{ id: number; title: string; reasons: string[] }>()

  /** The user may look at another booking by now: answers whether they still waited there. */
  const closeSheetsOf = (id: number) => {
    // `showing()` is read when the reply arrives, so a sheet that has moved on to another booking
    // stays open.
    const open = [assigning, details].filter((sheet) => sheet.showing()?.id === id)
    open.forEach((sheet) => sheet.close())
    return open.length > 0
  }

  /** Beside the booking, unless the user is busy with another one by now, or in another department. */
  const explain = (booking: Requested, failure: BookingRefusal) => {
    const { title, reasons } = describeRefusal(failure, t)
    const isElsewhere = getActiveDepartment() !== department_id
    // A closed sheet falls back to this booking and so doesn't count as busy. If booking 5 is
    // refused while both sheets are closed, its details open; if either shows booking 6, a toast
    // tells it instead.
    const isBusy = isElsewhere || [details, assigning].some((sheet) => (sheet.showing() ?? booking).id !== booking.id)
    if (isBusy) {
      return showToast({ type: 'warningBox', text1: isWhole(booking) ? nameOf(booking, t) : title, props: { reasons } })
    }
    assigning.close()
    setRefusal({ id: booking.id, title, reasons })
    details.open(booking)
  }

  const replies = useReplies({
    readAt: list.dataUpdatedAt,
    readAgain: () => list.refetch({ cancelRefetch: false }),
    onAnswered: closeSheetsOf,
    onRefused: explain,
  })

  const assigned = assigning.item
  // Also true while no booking is chosen; the query for proposals then gets null as its id.
  const isAssignable = !(assigned && seeksProposals(assigned))
  // Whoever has proposed needn't be asked.
  const proposals = queries.bookings.useFetchBookingProposals({
    bookingID: isAssignable ? null : assigned?.id,
    filters: { department_id: department_id ?? undefined },
    showAll: true,
    includes: [],
  })
  const applicants = (proposals.data?.list ?? []).filter(({ withdrawn_at }) => !withdrawn_at)

  // An effect event keeps `details` out of the dependencies, so the sheet opens when the id
  // changes and not on other renders. At first the sheet knows nothing but the id.
  const openNew = useEffectEvent((id: number) => details.open({ id }))
  useEffect(() => {
    if (newBookingId) openNew(newBookingId)
  }, [newBookingId])

  // The refusal stays in state but is handed out just while the details show its booking, so it
  // can't appear beside another one.
  return {
    states: { isSupplier, openGroups, refusal: refusal && refusal.id === details.item?.id ? refusal : null },
    memos: {
      /** Where talents answer with a proposal, nobody can be given the booking. */
      isAssignable,
      /** Of the booking for which talents are chosen. */
      asked: {
        ...Object.fromEntries(applicants.map(({ talent_id }) => [talent_id, true])),
        ...(assigned && replies.requestsSentTo[assigned.id]),
      },
      rows: list.data?.list.filter(({ id }) => replies.progress[id] !== 'declined'),
    },
    eventHandlers: {
      toggleGroup: (id: number) =>
        setOpenGroups((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
      // For anyone but a talent with a known id, `user` is an empty object.
      makeProposal: (booking: Booking) =>
        navigate('MakeProposalScreen', { booking, user: isTalent && getActiveUserID ? { id: getActiveUserID } : {} }),
      closeSheetsOf,
      forgetRefusal: () => setRefusal(undefined),
    },
    replies,
    apis: { list },
    refs: { details, assigning },
  }
}
