import { useEffect, useRef, useState } from 'react'
import { useUserSettingsContext } from '@/api'
import type { BookingRefusal } from '@/api/bookingChange'
import type { Booking } from '@/api/bookings'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import type { SheetReference } from '@/ui'
import { describeRefusal } from '../outcomes'
import { useRequestsList } from '../useRequestsList'
import { useReplies, type Requested } from './useReplies'

type SheetHolder = { current: SheetReference | null }

const isWhole = (booking: Requested): booking is Booking => 'start_date' in booking

/** The requests that wait for the user, and what is open of them. */
export function useRequests(newBookingId?: number) {
  const t = useT()
  const { isSupplier, isTalent, getActiveUserID } = useUserSettingsContext()
  const list = useRequestsList(newBookingId)
  const detailsSheet: SheetHolder = useRef(null)
  const assignSheet: SheetHolder = useRef(null)
  const shownId = useRef<number>(undefined)
  const [selected, setSelected] = useState<Requested>()
  const [openGroups, setOpenGroups] = useState<number[]>([])
  const [refusal, setRefusal] = useState<{ id: number; title: string; reasons: string[] }>()

  const open = (sheet: SheetHolder, booking: Requested) => {
    shownId.current = booking.id
    setSelected(booking)
    sheet.current?.open()
  }
  const showDetails = (booking: Requested) => open(detailsSheet, booking)

  /** Beside the booking, unless the user is busy with another one by now. */
  const explain = (booking: Requested, failure: BookingRefusal) => {
    const { title, reasons } = describeRefusal(failure, t)
    const isBusy = [detailsSheet, assignSheet].some(({ current }) => current?.show)
    if (isBusy && shownId.current !== booking.id) {
      return showToast({ type: 'warningBox', text1: title, props: { reasons } })
    }
    assignSheet.current?.close()
    setRefusal({ id: booking.id, title, reasons })
    showDetails(booking)
  }

  const replies = useReplies({
    readAgain: () => list.refetch({ cancelRefetch: false }),
    onAnswered: (id) => shownId.current === id && detailsSheet.current?.close(),
    onRefused: explain,
  })

  const [newId, setNewId] = useState<number>()
  if (newBookingId !== newId) {
    setNewId(newBookingId)
    if (newBookingId) setSelected({ id: newBookingId })
  }
  useEffect(() => {
    if (!newBookingId) return
    shownId.current = newBookingId
    detailsSheet.current?.open()
  }, [newBookingId])

  return {
    states: {
      isSupplier,
      selected,
      preview: selected && isWhole(selected) ? selected : null,
      openGroups,
      refusal: refusal && refusal.id === selected?.id ? refusal : null,
    },
    memos: { rows: list.data?.list.filter(({ id }) => replies.progress[id] !== 'declined') },
    eventHandlers: {
      showDetails,
      toggleGroup: (id: number) =>
        setOpenGroups((ids) => (ids.includes(id) ? ids.filter((other) => other !== id) : [...ids, id])),
      makeProposal: (booking: Booking) =>
        navigate('MakeProposalScreen', { booking, user: isTalent && getActiveUserID ? { id: getActiveUserID } : {} }),
      chooseTalent: (booking: Booking) => open(assignSheet, booking),
      /** Answers what closes the sheets of this booking: by then the user may look at another one. */
      rememberSheets() {
        const closings = [assignSheet, detailsSheet].map((sheet) => sheet.current?.rememberOpening())
        return () => closings.forEach((close) => close?.())
      },
      forgetRefusal: () => setRefusal(undefined),
    },
    replies,
    apis: { list },
    refs: { detailsSheet, assignSheet },
  }
}
