// One booking on its way through the steps of the form: what it will be, and from what it was loaded.
import { createContext, use, useState, type ReactNode } from 'react'
import { queries } from '@/api'
import type { BookingPrefill } from '@/api/bookingPrefills'
import type { Booking } from '@/api/bookings'
import { now } from '@/api/helpers/time'
import type { ShiftRouteData } from '@/app/routes'
import { log } from '@/platform/log'
import { initialForm, type BookingForm } from './form'
import { copyOf, editOf } from './loading'

/** How the form was opened: for a new booking on a tab or a day, or to change (`isEdit`) or copy a stored one. */
export type Opening = { activeBookingTab?: number; shift?: ShiftRouteData; bookingId?: number; isEdit?: boolean }

type Changes = Partial<BookingForm> | ((form: BookingForm) => Partial<BookingForm>)

export const NORMAL = 0
export const MARKETPLACE = 1

function useBookingFormState({ activeBookingTab: openedTab = NORMAL, shift, bookingId, isEdit = false }: Opening) {
  const newForm = () => initialForm(now(), shift?.startDate)
  const [bookingForm, setForm] = useState(newForm)
  const [activeBookingTab, setActiveBookingTab] = useState(openedTab)
  const [bookingPrefills, setBookingPrefills] = useState<BookingPrefill | null>(null)
  const { booking, error, refetch } = useStoredBooking(bookingId)

  const [storedBooking, setStoredBooking] = useState<Booking | null>(null)
  if (booking && !storedBooking) {
    setStoredBooking(booking)
    setForm(isEdit ? editOf(booking, now()) : copyOf(booking, now()))
    setActiveBookingTab(booking.accepts_proposals ? MARKETPLACE : NORMAL)
  }

  return {
    bookingForm,
    /** Lays the changes over the form; what depends on its latest state is given as a function. */
    onUpdateBookingFormState(changes: Changes) {
      const changesOf = (form: BookingForm) => (typeof changes === 'function' ? changes(form) : changes)
      setForm((form) => ({ ...form, ...changesOf(form) }))
      // The names alone: the values are people's data.
      log.info('onUpdateBookingFormState', Object.keys(changesOf(bookingForm)).join())
    },
    resetForm: () => setForm(newForm()),
    activeBookingTab,
    isMarketplace: activeBookingTab === MARKETPLACE,
    /** The shortcut that the chosen service has, once it is laid over the form. */
    bookingPrefills,
    setBookingPrefills,
    /** The board's day that gets a shift, if it is one. */
    shift,
    bookingId,
    isEdit,
    /** The stored booking is still to come: there is no form yet. */
    isLoading: Boolean(bookingId) && !storedBooking,
    loadingError: storedBooking ? null : error,
    reload: refetch,
    /** The booking as it was when the form was filled from it. */
    storedBooking,
  }
}

/** The booking as it is now: what the cache held before may have changed since. */
function useStoredBooking(id?: number) {
  const query = queries.bookings.useFetchBookingItem({ id }, { refetchOnMount: 'always' })
  const { data, isFetchedAfterMount, isSuccess, error, refetch } = query
  return { booking: isFetchedAfterMount && isSuccess ? data?.booking : undefined, error, refetch }
}

export const BookingFormCtx = createContext<ReturnType<typeof useBookingFormState> | null>(null)

export const Provider = ({ opening = {}, children }: { opening?: Opening; children: ReactNode }) => (
  <BookingFormCtx value={useBookingFormState(opening)}>{children}</BookingFormCtx>
)

export function useBookingFormContext() {
  const state = use(BookingFormCtx)
  if (!state) throw new Error('There is no booking form around this component')
  return state
}
