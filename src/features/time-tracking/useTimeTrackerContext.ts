import { use } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { format, now } from '@/api/helpers/time'
import type { Timesheet } from '@/api/timesheets'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { rememberPage } from '@/platform/navigation'
import { stretchesOf, trackerModeOf } from './rules'
import { TimeTrackerContext } from './TimeTrackerContext'

const isOpen = (sheet: Partial<Timesheet> | null | undefined): sheet is Timesheet =>
  Boolean(sheet?.id && sheet.check_in_time && !sheet.check_out_time)

/** What the server and the device know of the shift that is running. For others than talents there is none. */
function useShift() {
  const { isTalent, getActiveUserID: talent_id, getActiveDeptID: department_id } = useUserSettingsContext()
  const settings = queries.timesheetSettings.useTalentTimeTrackerSettings(isTalent ? { talent_id, department_id } : {})
  const details = queries.checkIns.useGetCheckInDetails(!isTalent)
  const checkinDetails = isTalent && isOpen(details.data) ? details.data : null
  const log = queries.checkIns.useWorkLog(checkinDetails?.id)
  // Once it is answered the record shows it.
  const isBeginning = helpers.useUnderway(mutations.timetracking.useCheckIn(), 'answered').length > 0
  const isEnding = helpers.useUnderway(mutations.timetracking.useCheckOut(), 'answered').length > 0
  const today = helpers.useToday()

  const mode = trackerModeOf(settings.data)
  const isWorking = Boolean(checkinDetails)
  const isChanging = isWorking ? isEnding : isBeginning
  const checkinStartTime = checkinDetails ? stretchesOf(checkinDetails, log, today) : []
  return {
    checkinDetails,
    /** Work and breaks since the check-in. */
    checkinStartTime,
    isWorking,
    isOnBreak: checkinStartTime.at(-1)?.type === 'break',
    mode,
    /** Who is at work can check out, whatever the rules are by now. */
    isOnClock: isWorking || mode === 'mode1',
    timesheetSettings: settings.data,
    /** The shift is about to begin, or to end. */
    isChanging,
    /** Nobody knows yet which buttons are the right ones. */
    isLoading: isChanging || (!isWorking && (settings.isLoading || details.isLoading)),
    /** Why nobody can tell. */
    error: isWorking ? null : ((settings.data ? null : settings.error) ?? (details.data ? null : details.error)),
    reload: () => Promise.all([settings.refetch(), details.refetch()]),
  }
}

/** The tracker of the signed-in talent: what runs, and the steps of a shift. */
export function useTimeTrackerContext() {
  const t = useT()
  const { open } = use(TimeTrackerContext)
  const shift = useShift()
  const { checkinDetails } = shift
  const startBreak = mutations.timetracking.useStartBreak()
  const endBreak = mutations.timetracking.useEndBreak()
  const validation = mutations.timetracking.useValidateCheckout()
  const checkOut = mutations.timetracking.useCheckOut()

  const isSure = (title: string, question: string) =>
    helpers.confirmationModal({
      title: t(title),
      desc: t(question),
      confirm_button: { text: t('brv_label_yes') },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    })

  async function onBreakStart() {
    if (!checkinDetails || !(await isSure('Break Time', 'Are you sure you want to take a break?'))) return
    await helpers.submit(startBreak, checkinDetails.id)
  }

  async function onBreakEnd() {
    if (!checkinDetails || !(await isSure('Resume Work', 'Are you sure you want to resume the work?'))) return
    await helpers.submit(endBreak, checkinDetails.id)
  }

  /** Asks first. Answers whether the shift is over. */
  async function onCheckOut(description?: string) {
    const question = 'Are you sure you want to checkout of the current shift?'
    if (!checkinDetails || !(await isSure('Checkout', question))) return false
    return helpers.submit(checkOut, { id: checkinDetails.id, description })
  }

  /** Where the shift's length differs from the booking, the sheet asks why. */
  async function handleValidateCheckout() {
    if (!checkinDetails?.booking_id) return void (await onCheckOut())
    const { id, booking_id, check_in_time } = checkinDetails
    const payload = {
      booking_id,
      check_in_time,
      check_out_time: format(now(), 'HH:mm'),
      hours: null,
      time_sheet_id: id,
    }
    const isStillInFront = rememberPage()
    let goOn: () => unknown = () => undefined
    await helpers.submit(validation, payload, {
      onSuccess({ data: { time_sheet } = {} }) {
        if (!time_sheet) return
        // Late answers open nothing above another page.
        if (!isStillInFront()) showToast({ type: 'error', text1: t('You are still checked in.') })
        else if (time_sheet.over_time || time_sheet.short_time) open(checkinDetails)
        else goOn = () => onCheckOut()
      },
    })
    await goOn()
  }

  return {
    ...shift,
    onCheckIn: () => open(),
    onCheckOut,
    onBreakStart,
    onBreakEnd,
    handleValidateCheckout,
  }
}
