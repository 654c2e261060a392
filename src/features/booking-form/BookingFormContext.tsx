// One booking on its way through the steps of the form: what it will be, and from what it was loaded.
import { createContext, use, useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { mutations, queries, useUserSettingsContext } from '@/api'
import { InSight } from '@/api/client/inSight'
import { InItsDepartment } from '@/api/client/userSettings'
import type { Booking } from '@/api/bookings'
import { useFilledIn } from '@/api/helpers/filledIn'
import { isBefore, now } from '@/api/helpers/time'
import { isBookingCancellable } from '@/features/bookings'
import { useT } from '@/i18n'
import { log } from '@/platform/log'
import { initialForm, type BookingForm, type PoolId, type RecipientPool } from './form'
import { layOver, looksLike } from './layOver'
import { copyOf, editOf, startAnew } from './loading'
import { removeRecipientPool, saveRecipientPool } from './pools/recipientPools'
import { scheduleOf } from './schedule/rules'
import { shiftsOf, slotsIn } from './shifts'
import { MARKETPLACE, NORMAL, useFilling, type Filling, type Opening } from './useFilling'

export { MARKETPLACE, NORMAL, type Opening }

type Changes = Partial<BookingForm> | ((form: BookingForm) => Partial<BookingForm>)
type OneField = { [Field in keyof BookingForm]-?: [field: Field, value: BookingForm[Field]] }[keyof BookingForm]

export function useBookingTabs() {
  const t = useT()
  return [
    { value: NORMAL, label: t('brv_label_normal_booking') },
    { value: MARKETPLACE, label: t('brv_label_marketplace_booking') },
  ]
}

function useBookingFormState({ shift, bookingId, isEdit = false }: Opening, filling: ReturnType<typeof useFilling>) {
  const { getActiveUserEmail: user = '' } = useUserSettingsContext()
  const { change, open } = filling
  const { form, filled, activeBookingTab, bookingPrefills, storedBooking, sectors } = filling.current
  /** One for all steps: it knows what the form has sent in vain. */
  const create = mutations.bookings.useCreateBookingReq()
  useFilledIn(!create.isPending && !looksLike(form, filled))
  const { booking, error, refetch } = useStoredBooking(bookingId)

  const changed = form.isEdit ? storedBooking : null
  const bookingForm = { ...form, bookings: useKnownShifts(form, changed) }

  /** Fills the form from a stored booking, to change or to copy it. */
  function onUpdateAllFields(stored: { booking_info?: { booking?: Booking } | null; isEdit: boolean }) {
    const from = stored.booking_info?.booking
    if (!from?.id) return
    open(stored.isEdit ? editOf(from, now()) : copyOf(from, now(), user), {
      storedBooking: from,
      activeBookingTab: from.accepts_proposals ? MARKETPLACE : NORMAL,
    })
  }
  const takeOver = useEffectEvent((booking: Booking) => onUpdateAllFields({ booking_info: { booking }, isEdit }))
  useEffect(() => {
    if (booking && !storedBooking) takeOver(booking)
  }, [booking, storedBooking])

  /** Reads the booking once more. Answers it where others have changed it meanwhile: the form then has that, too. */
  async function catchUp() {
    const answer = await refetch()
    const latest = answer.isSuccess && answer.data?.booking
    if (!latest || !storedBooking) throw answer.error
    // Of a booking that is over there is nothing left to change.
    if (!isBookingCancellable(latest)) {
      change(() => ({ storedBooking: latest }))
      return latest
    }
    const withNews = (own: BookingForm) => layOver(own, editOf(storedBooking, now()), editOf(latest, now()))
    if (looksLike(form, withNews(form))) return null
    change((current) => ({ storedBooking: latest, filled: editOf(latest, now()), form: withNews(current.form) }))
    return latest
  }

  /** Lays the changes over the form, or sets one field; what depends on its latest state is given as a function. */
  function onUpdateBookingFormState(...[changes, value]: [Changes] | OneField) {
    const given = typeof changes === 'object' || typeof changes === 'function' ? changes : { [changes]: value }
    const changesOf = (form: BookingForm) => (typeof given === 'function' ? given(form) : given)
    change(({ form }) => ({ form: { ...form, ...changesOf(form) } }))
    // The names alone: the values are people's data.
    log.info('onUpdateBookingFormState', Object.keys(changesOf(bookingForm)).join())
  }

  return {
    bookingForm,
    onUpdateBookingFormState,
    onUpdateAllFields,
    resetForm() {
      const form = initialForm(now(), shift?.startDate)
      change(() => ({ form, filled: form }))
    },
    /** It is booked: nothing of it can be lost any more. */
    settle: () => open(form),
    /** The same booking once more: one may need several for a shift. What has begun can't be booked again. */
    startAnew: () => open(isBefore(form.start_date, now()) ? startAnew(form, now()) : form),
    saveRecipientPool: (pool: RecipientPool) => onUpdateBookingFormState((form) => saveRecipientPool(form, pool)),
    removeRecipientPool: (id: PoolId) => onUpdateBookingFormState((form) => removeRecipientPool(form, id)),
    bookingTabs: useBookingTabs(),
    activeBookingTab,
    isMarketplace: activeBookingTab === MARKETPLACE,
    /** The shortcut that the chosen service has, once it is laid over the form. */
    bookingPrefills,
    setBookingPrefills: (bookingPrefills: Filling['bookingPrefills']) => change(() => ({ bookingPrefills })),
    /** For whom a supplier books. */
    sectors,
    setSectors: (sectors: Filling['sectors']) => change(() => ({ sectors })),
    create,
    /** The board's day that gets a shift, if it is one. */
    shift,
    bookingId,
    isEdit,
    /** The stored booking is still to come: there is no form yet. */
    isLoading: Boolean(bookingId) && !storedBooking,
    loadingError: storedBooking ? null : error,
    reload: refetch,
    catchUp,
    /** The booking as it was when the form was filled from it. */
    storedBooking,
    /** The same, if it is to be changed. */
    changed,
  }
}

/** Null until the schedule step had the server reckon them, where it must. */
function useKnownShifts(form: BookingForm, changed: Booking | null) {
  const { data } = queries.timeslots.useGenerateTimeslotQuery(scheduleOf(form), { enabled: false })
  return shiftsOf(form, changed, data && slotsIn(data))
}

/** The booking as it is now: what the cache held before may have changed since. */
function useStoredBooking(id?: number) {
  const query = queries.bookings.useFetchBookingItem({ id }, { refetchOnMount: 'always' })
  const { data, isFetchedAfterMount, isSuccess, error, refetch } = query
  return { booking: isFetchedAfterMount && isSuccess ? data?.booking : undefined, error, refetch }
}

export const BookingFormCtx = createContext<ReturnType<typeof useBookingFormState> | null>(null)

type ProviderProps = { opening?: Opening; children: ReactNode }

export function Provider({ opening = {}, children }: ProviderProps) {
  const filling = useFilling(opening)
  return (
    <InItsDepartment id={filling.current.department_id}>
      <FormProvider opening={opening} filling={filling}>
        {children}
      </FormProvider>
    </InItsDepartment>
  )
}

type FormProviderProps = Required<ProviderProps> & { filling: ReturnType<typeof useFilling> }

const FormProvider = ({ opening, filling, children }: FormProviderProps) => (
  <BookingFormCtx value={useBookingFormState(opening, filling)}>{children}</BookingFormCtx>
)

/** A step below the one in sight sees the form as it was left: letters typed above don't draw all steps again. */
export function AsLeft({ children }: { children: ReactNode }) {
  const form = use(BookingFormCtx)
  const isInSight = use(InSight)
  const [left, setLeft] = useState(form)
  if (isInSight && left !== form) setLeft(form)
  return <BookingFormCtx value={isInSight ? form : left}>{children}</BookingFormCtx>
}

export function useBookingFormContext() {
  const state = use(BookingFormCtx)
  if (!state) throw new Error('There is no booking form around this component')
  return state
}
