/*
 * Supplies the second step of the booking form with its data and handlers. Settings from two
 * queries decide which details are asked; once they are loaded, the defaults for notifications are
 * written to the form a single time. After that the handlers write each change to the shared form
 * and drop the error of the field concerned. `validateAndMove` comes last: it checks only what
 * this booking must have, then opens the third step.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import { booking } from '@/api/validators'
import { useT } from '@/i18n'
import { showToast, withdrawToast } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { useValidate } from '@/ui'
import { locationIdOf, type FormAddress } from '../address/rules'
import { useBookingFormContext } from '../BookingFormContext'
import type { ConfirmationFills } from '../form'
import { basicDetails, emailsOf, withDefaults, withEmails, withPush } from './rules'

/** What the department asks for, and what was answered earlier. */
function useSettings() {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  // Earlier answers grow with each booking, so they are fetched again on every mount, even if the
  // cached ones still count as fresh.
  const fills = queries.bookings.useFetchBookingConfirmationFills({ refetchOnMount: 'always' })
  const includes = ['confirmationFillSetting']
  const department = queries.departments.useFetchDepartmentById({ department_id, includes })
  // The department's settings are spread last and win over those that come with the fills. A query
  // without data adds nothing.
  return {
    settings: { ...fills.data?.settings, ...department.data?.confirmation_fill_setting },
    suggestions: fills.data,
    isLoading: fills.isLoading || department.isLoading,
    /** Either of them would do. Without both nobody knows what has to be filled in. */
    error: fills.data || department.data ? null : (department.error ?? fills.error),
    reload: () => Promise.all([fills.refetch(), department.refetch()]),
  }
}

const MISSING = 'brv_label_please_fill_all_required_fields'

/** Everything here is written to the form at once: who goes back and comes again finds it. */
export function useBookingFormStep2() {
  const t = useT()
  const { bookingForm, isEdit, storedBooking, onUpdateBookingFormState } = useBookingFormContext()
  const { getActiveUserEmail: user = '' } = useUserSettingsContext()
  const { settings, suggestions, isLoading, error, reload } = useSettings()
  const { errors, setErrors, validateSubmit } = useValidate(booking.booking_form)
  // Remembers which switches the user moved while the settings were still loading. If email was
  // switched off by then, the defaults leave it so and still decide about push.
  const [changed, setChanged] = useState({ email: false, push: false })
  const { confirmation_fills: fills, address, confirmation_setting } = bookingForm
  const details = basicDetails(settings)
  const emails = emailsOf(bookingForm)

  // An effect event sees the latest settings, user and `changed` without being a dependency, so a
  // refetch of the settings doesn't apply the defaults again.
  const applyDefaults = useEffectEvent(() =>
    onUpdateBookingFormState((form) => withDefaults(form, settings, user, changed)),
  )
  const isReady = !isLoading && !error
  // `undefined` means that the defaults are done: `withDefaults` sets it, which also keeps them
  // from overwriting the user's choices when the step is opened again. `null` still counts as
  // open, and then the department decides.
  const needsDefaults = confirmation_setting !== undefined && isReady
  useEffect(() => {
    if (needsDefaults) applyDefaults()
  }, [needsDefaults])

  const forget = (field: keyof typeof errors) => setErrors((current) => ({ ...current, [field]: null }))

  return {
    states: { bookingForm, details, emails, errors, suggestions, isLoading, isReady, loadingError: error },
    eventHandlers: {
      reload,
      changeFill<Field extends keyof ConfirmationFills>(field: Field, value: ConfirmationFills[Field]) {
        onUpdateBookingFormState((form) => ({ confirmation_fills: { ...form.confirmation_fills, [field]: value } }))
        forget(field as keyof typeof errors)
      },
      changeNote: (note: string) => onUpdateBookingFormState(() => ({ note })),
      selectAddress(place: FormAddress) {
        // The location goes with the address and has to change in the same update. The place
        // replaces the whole address, including an instruction typed before.
        onUpdateBookingFormState(() => ({ address: place, location_manager_id: locationIdOf(place) }))
        forget('address_1')
      },
      changeInstruction: (other_instruction: string) =>
        onUpdateBookingFormState((form) => ({ address: { ...form.address, other_instruction } })),
      handleEmailChange(isEmail: boolean, recipients = emails) {
        setChanged((current) => ({ ...current, email: true }))
        onUpdateBookingFormState((form) => withEmails(form, isEmail, recipients))
        forget('email')
      },
      // Messages go to the user's own address. If that is empty, `withPush` adds no recipient and
      // the switch stays off.
      handlePushNotificationChange(isPush: boolean) {
        setChanged((current) => ({ ...current, push: true }))
        onUpdateBookingFormState((form) => withPush(form, isPush ? user : ''))
      },
      validateAndMove() {
        const required = details.filter(({ isRequired }) => isRequired).map(({ field }) => field)
        // A stored booking can be changed without giving it what it never had.
        const stored = { ...storedBooking?.confirmation_fill, address_1: storedBooking?.address?.address_1 }
        // Texts and the list of phone numbers both have a length. In an edit, a required
        // `staff_name` stored as an empty text is skipped, while a stored reference of "A1" can't
        // be emptied. A new booking needs them all.
        const wanted = (['address_1', ...required] as const).filter((field) => !isEdit || stored[field]?.length)
        const checked: string[] = [...wanted, ...(fills.isEmail ? ['email'] : [])]
        const fields = Object.keys(booking.booking_form) as (keyof typeof booking.booking_form)[]
        // The email rule gets the number of addresses, so an empty list counts as 0.
        const values = { ...fills, address_1: address.address_1, email: emails.length }
        // The validator is told what to leave out, so the selection is turned round: every rule
        // that isn't in `checked` is excluded.
        const excludes = fields.filter((field) => !checked.includes(field))
        const isValid = validateSubmit({ ...values, excludes }, () => true)
        // What is missing may be out of sight.
        if (!isValid) return showToast({ type: 'error', text1: t(MISSING), about: MISSING })
        // An earlier message about missing fields would otherwise still be there on the next step.
        withdrawToast(MISSING)
        navigate('BookingFormStep3')
      },
    },
  }
}

export type ConfirmationStep = ReturnType<typeof useBookingFormStep2>
