// What the booking form holds. It waits for its author when their session ends; who closes the form gives it up.
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useUserSettingsContext } from '@/api'
import type { BookingPrefill } from '@/api/bookingPrefills'
import type { Booking } from '@/api/bookings'
import { getCurrentUser } from '@/api/client/currentUser'
import { dropUnsent, useUnsent } from '@/api/client/unsent'
import type { Department } from '@/api/departments'
import { now } from '@/api/helpers/time'
import type { Municipality } from '@/api/municipalities'
import type { Customer } from '@/api/users'
import type { ShiftRouteData } from '@/app/routes'
import { t } from '@/i18n'
import { showToast } from '@/platform/messages'
import { initialForm, type BookingForm } from './form'

export const NORMAL = 0
export const MARKETPLACE = 1

/** How the form was opened: for a new booking on a tab or a day, or to change (`isEdit`) or copy a stored one. */
export type Opening = { activeBookingTab?: number; shift?: ShiftRouteData; bookingId?: number; isEdit?: boolean }

export type Sectors = {
  municipality?: Pick<Municipality, 'id' | 'name'>
  department?: Pick<Department, 'id' | 'name' | 'company'>
  customer?: Pick<Customer, 'id' | 'name'>
}

export type Filling = {
  /** In which the form was opened. */
  department_id: number | null
  /** As the user got it. */
  filled: BookingForm
  form: BookingForm
  activeBookingTab: number
  bookingPrefills: BookingPrefill | null
  storedBooking: Booking | null
  sectors: Sectors | null
}

const UNTOUCHED: { filling?: Filling } = {}

export function useFilling({ activeBookingTab = NORMAL, shift, bookingId, isEdit = false }: Opening) {
  const { getActiveDeptID, getActiveUser } = useUserSettingsContext()
  const [subject] = useState(() => {
    const kind = [getActiveUser?.roles[0], activeBookingTab, shift?.startDate, bookingId, isEdit]
    return `booking ${kind.join()}`
  })
  const { draft, change } = useUnsent(subject, UNTOUCHED)
  const [opened, setOpened] = useState<Filling>(() => {
    const form = initialForm(now(), shift?.startDate)
    const nothing = { bookingPrefills: null, storedBooking: null, sectors: null }
    return { department_id: getActiveDeptID, filled: form, form, activeBookingTab, ...nothing }
  })
  const current = draft.filling ?? opened

  const tellWhere = useEffectEvent(() => {
    if (current.department_id === getActiveDeptID) return
    const { name } = getActiveUser?.departments?.find(({ id }) => id === current.department_id) ?? {}
    showToast({
      type: 'success',
      text1: t('You go on with your booking for {department}.', { department: name ?? '' }),
    })
  })
  const isGivenUp = useRef(false)
  useEffect(() => {
    isGivenUp.current = false
    tellWhere()
    return () => {
      // A session that ends asks nobody.
      if (!getCurrentUser()) return
      isGivenUp.current = true
      dropUnsent(subject)
    }
  }, [subject])

  return {
    current,
    change(changesOf: (current: Filling) => Partial<Filling>) {
      // An answer may come when the form is closed.
      if (isGivenUp.current) return
      change(({ filling = opened }) => ({ filling: { ...filling, ...changesOf(filling) } }))
    },
    /** There is nothing of the user's in it that could be lost. */
    open(form: BookingForm, others?: Partial<Filling>) {
      setOpened({ ...current, ...others, form, filled: form })
      dropUnsent(subject)
    },
  }
}
