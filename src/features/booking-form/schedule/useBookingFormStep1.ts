/*
 * Checks the first step of the booking form and completes it before the user goes on or books at
 * once. Both handlers go through `complete`, which first runs the checks that need no waiting,
 * then asks for the shifts and, where pools are asked, for the recipients. A null from any stage
 * ends the run, so a handler that gets null just stops. The answers are merged into a copy of the
 * form; `form` itself stays as it was rendered.
 */
import { useState } from 'react'
import { useUnderway } from '@/api/client/sent'
import { submit } from '@/api/helpers/response'
import { today } from '@/api/helpers/time'
import { routeName, useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { navigate, rememberPage, rememberSteps } from '@/platform/navigation'
import { bodyOf, inMinutes } from '../body'
import { useBookingFormContext } from '../BookingFormContext'
import { isAssigned, type BookingForm } from '../form'
import { deadlineProblem } from '../marketplace/rules'
import { useRecipients } from '../pools/useRecipients'
import { areAllEmpty, END_TIME, isBackwards, isForSomebody, shiftsProblem } from './rules'
import { useSchedule } from './useSchedule'
import { useShifts } from './useShifts'

const NO_ERRORS = { minutes: false, talent: false }

export function useBookingFormStep1() {
  const t = useT()
  const context = useBookingFormContext()
  const { bookingForm: form, changed, isMarketplace, bookingId, create } = context
  const { force_assign, isRemoveAssignment, assigned_talent_id, minutes } = form
  const [errors, setErrors] = useState(NO_ERRORS)
  const [isUploading, setIsUploading] = useState(false)
  const [isWaiting, setIsWaiting] = useState(false)
  const schedule = useSchedule()
  const shifts = useShifts()
  const recipients = useRecipients()
  /** Also from this form as it was opened before. */
  const isSending = useUnderway(create, 'answered').length > 0

  const refuse = (reason: string) => showToast({ type: 'error', text1: t(reason) })

  /** Whether what was filled in can be; else the user learns what is wrong. */
  const check = () => {
    // Empty minutes pass, since the pattern also accepts no digits at all: " 30 " and "" are fine,
    // "1,5" and "-5" are refused. Unless the break is flexible, the text isn't looked at.
    const found = {
      minutes: form.is_break_flexible && !/^\d*$/.test(minutes.trim()),
      talent: isRemoveAssignment && force_assign && !assigned_talent_id,
    }
    // Set on every run, so that marks of an earlier attempt go away once the input is mended.
    setErrors(found)
    if (found.talent) refuse('brv_label_select_talent')
    if (found.minutes || found.talent) return false
    // The first key found wins: a booking that would reach nobody is reported before times that
    // run backwards, and the user sees one toast.
    const isForNobody = !isForSomebody(form, isMarketplace) && 'brv_label_please_select_atleast_one_talent_pool'
    const problem = isForNobody || (isBackwards(form) && END_TIME)
    if (problem) refuse(problem)
    return !problem
  }

  /** The form with its shifts and recipients, if there are any. */
  const addAnswers = async (): Promise<BookingForm | null> => {
    const bookings = await shifts.ask()
    if (!bookings) return null
    // `form` may lack the shifts that were just fetched, so they are merged in before their days
    // are judged.
    const problem = shiftsProblem({ ...form, bookings }, changed, today())
    if (problem) {
      refuse(problem)
      return null
    }
    const asksPools = isRemoveAssignment && !force_assign && !isAssigned(form)
    const pools = asksPools ? await recipients.ask() : {}
    // Null pools make `completed` null, which is returned as it is. The empty object of a booking
    // that asks no pools is truthy and lets the form through.
    const completed = pools && { ...form, ...pools, bookings }
    if (!completed || !areAllEmpty(completed, isMarketplace)) return completed
    refuse('brv_label_pools_are_empty')
    return null
  }

  /** The form once it can go on, unless the user has left the page meanwhile. Until then nothing can be changed. */
  const complete = async () => {
    if (!check()) return null
    // Has to come before the first wait, or it would remember the page to which the user has gone
    // meanwhile.
    const isStillInFront = rememberPage()
    setIsWaiting(true)
    const completed = await addAnswers()
    setIsWaiting(false)
    return isStillInFront() ? completed : null
  }

  const handleNext = async () => {
    const completed = await complete()
    if (!completed) return
    navigate('BookingFormStep2')
  }

  /** Books the board's day, and leads back to the board. */
  const onBookNow = async () => {
    const completed = await complete()
    if (!completed) return
    // An interval of 0 isn't added to the body, which then keeps what `bodyOf` made of it.
    const { sending_interval_minutes } = inMinutes(completed.pools_config)
    const body = {
      ...bodyOf(completed, { isMarketplace, bookingId }),
      ...(sending_interval_minutes > 0 && { sending_interval_minutes }),
    }
    // Taken before sending, so that a late success doesn't pull a user who has moved on back to
    // the board.
    const isStillHere = rememberSteps()
    await submit(create, body, {
      onSuccess: () => void (isStillHere() && navigate(routeName('brv_label_scheduling'))),
      // The board may show another week.
      successTitle: 'brv_label_your_booking_now_made',
    })
  }

  return {
    states: { errors, isWaiting, isSending },
    setters: { setIsUploading },
    memos: {
      canGoOn: !isUploading && !(isMarketplace && deadlineProblem(form, changed)),
    },
    eventHandlers: { handleNext, onBookNow, clearErrors: () => setErrors(NO_ERRORS) },
    apis: { schedule, shifts, recipients },
  }
}
