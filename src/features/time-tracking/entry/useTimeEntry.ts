import { useEffect, useState } from 'react'
import { helpers, mutations, useUserSettingsContext, validators } from '@/api'
import { getCurrentUser } from '@/api/client/currentUser'
import { mayBeDone } from '@/api/client/failures'
import { latestOf } from '@/api/client/overLatest'
import { dropUnsent, useUnsent } from '@/api/client/unsent'
import { useFilledIn } from '@/api/helpers/filledIn'
import { isEqual } from '@/api/helpers/isEqual'
import { add, dayOf, now, type Time } from '@/api/helpers/time'
import { isSheetOf, readLatest, readSheetsNear, type ManualEntry, type Timesheet } from '@/api/timesheets'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { useValidate, type FieldMessages } from '@/ui'
import { bookingOptions } from '../bookingOptions'
import { workEvent } from '../events'
import { isMeant, isNoBookingMeant } from '../isMeant'
import { entryModeOf } from '../rules'
import { openShifts } from '../shifts'
import { useRecordedShift, useShiftBookings } from '../useShiftBookings'
import { useIsChanging } from '../useTimesheet'
import { summaryOf } from '../views/texts'
import { meantBy, sheetOfDayBefore } from './meant'
import {
  breakErrors,
  EMPTY,
  formOf,
  isNoTime,
  lateEnd,
  markOf,
  momentsOf,
  NO_BREAK,
  problemsOf,
  readHours,
  recordOf,
  sheetOfSameTime,
  shiftFor,
  timeIn,
  timeOfDay,
  withEndedBreaks,
  withNews,
  type Break,
  type EntryForm,
} from './rules'
import type { TimeEntryModalProps, TimesheetForm } from './TimeEntryModal'

type TimeEntryProps = Omit<TimeEntryModalProps, 'reference' | 'onClose'> & {
  initialData: TimesheetForm
  close: () => void
}

/** The day, and the shift on it to record time for. What leaves no doubt is chosen, unless the user says otherwise. */
function useBookingChoice({ talentId, initialData }: TimeEntryProps, form: EntryForm, moment: Time) {
  const t = useT()
  const { isSupplier, getActiveDeptID: department_id } = useUserSettingsContext()
  const { data: entry } = initialData
  const { date: chosen } = form
  // Who opened the sheet for no day may mean either. Both are there from the start: nothing moves when one is chosen.
  const latestDays = [add(moment, -1, 'days'), moment].map(dayOf)
  const isEither = !initialData.date && (!chosen || latestDays.includes(chosen))
  const filter = {
    department_id,
    'assigned_booking_talent.talent.id': talentId,
    external_department_id: isSupplier ? department_id : undefined,
    ...(isEither ? { between_dates: latestDays.join() } : { single_date: chosen }),
  }
  // Who has entered one meanwhile is no reason to mean another shift, or another day: saving tells of it.
  const [seen, setSeen] = useState<string[]>([])
  const open = useShiftBookings(talentId, filter, { enabled: !entry, kept: seen })
  const unseen = open.shifts.map(({ key }) => key).filter((key) => !seen.includes(key))
  if (unseen.length) setSeen([...seen, ...unseen])
  const recorded = useRecordedShift(entry)
  const { query } = entry ? recorded : open
  const { date, shifts, likely } = entry
    ? { date: chosen, shifts: recorded.shifts, likely: recorded.shifts[0]?.key }
    : meantBy(form, open.shifts, moment)
  const { shift = likely } = form
  return {
    date,
    shift: shifts.find(({ key }) => key === shift),
    options: bookingOptions(shifts, t),
    // A list that failed to load says so inside.
    isLocked: !query.error && (Boolean(entry) || !shifts.length),
    query,
  }
}

const asOpened = (entry?: Timesheet | null): EntryForm => (entry ? { ...formOf(entry), opened: entry } : EMPTY)

/** What is filled in, and what follows from it and the booking. */
function useEntryForm(props: TimeEntryProps) {
  const t = useT()
  const clock = `${helpers.useToday()} ${helpers.useClock()}`
  // What was worked by then stays what is meant, though the next shift or day begins while it is entered.
  const [begunAt, setBegunAt] = useState<string>()
  const moment = begunAt ?? clock
  const { isBreakAllowed = false, initialData, talentId } = props
  const { data: entry, date } = initialData
  const subject = `time of ${talentId}, ${entry ? `sheet ${entry.id}` : (date ?? 'any day')}`
  const [blank] = useState(() => asOpened(entry))
  const { draft, change } = useUnsent(subject, blank)
  // What others have made of the entry since isn't lost with the form.
  useFilledIn(isEqual(draft, asOpened(draft.opened)) ? blank : draft, blank)
  useEffect(
    () => () => {
      // Who closes the sheet gives up what is in it. A session that ends asks nobody.
      if (getCurrentUser()) dropUnsent(subject)
    },
    [subject],
  )
  const filledIn = { ...withEndedBreaks(draft), date: draft.date || (date ?? '') }
  const choice = useBookingChoice(props, filledIn, moment)
  const form = { ...filledIn, date: choice.date }
  const { shift } = choice
  const circumstances = {
    mode: entryModeOf(entry, props.mode ?? 'mode2'),
    isBreakAllowed,
    shift: shiftFor(form.date, shift),
    entry,
  }
  return {
    draft,
    form,
    choice,
    circumstances,
    booking_id: (entry ? entry.booking_id : shift?.booking.id) ?? null,
    mark: markOf(form, circumstances, t),
    update(changes: Partial<EntryForm>) {
      setBegunAt(moment)
      change((current) => ({ ...current, ...changes }))
    },
  }
}

const distinct = (...lists: (string[] | undefined)[]) =>
  helpers.createDropDownOptions([...new Set(lists.flatMap((list) => list ?? []))])

const toggled = (list: string[], label: string) =>
  list.includes(label) ? list.filter((other) => other !== label) : [...list, label]

export function useTimeEntry(props: TimeEntryProps) {
  const { talentId, timesheetSettings, initialData, handleRemoveTimeSheet, close } = props
  const t = useT()
  const { isTalent, getActiveDeptID } = useUserSettingsContext()
  const { draft, form, choice, circumstances, booking_id, mark, update } = useEntryForm(props)
  const [wrongBreaks, setWrongBreaks] = useState<FieldMessages[]>([])
  /** What may have been recorded, though no answer says so: saving again finds it, and corrects it. */
  const [lost, setLost] = useState<ManualEntry[]>([])
  const { errors, setErrors, correcting, validateSubmit } = useValidate(validators.scheduling.TimeTrackingForm)
  const manualEntry = mutations.timesheets.useManualTimeEntry()
  const { data: entry } = initialData
  const isChanging = useIsChanging(entry?.id)
  const { date, check_in_time, check_out_time } = momentsOf(form, circumstances)

  /** Talents may have to name a project or a tag, if there are any. */
  const isAsked = (field: 'projects' | 'tags') =>
    isTalent && Boolean(timesheetSettings?.[`should_add_${field}`] && timesheetSettings[field]?.length)

  /** Whose times shall count, of two who have both changed them. */
  async function keepsOwn(news: EntryForm, theirs: Timesheet) {
    const isKept = await helpers.confirmationModal({
      title: t('Somebody else has changed this time meanwhile.'),
      desc: summaryOf(workEvent(theirs, t), t),
      confirm_button: { text: t('Save mine') },
      decline_button: { text: t('Keep theirs'), style: 'cancel' },
    })
    // Who goes on from here knows of it.
    change({ ...news, ...(!isKept && timeIn(formOf(theirs))), opened: theirs })
    return isKept
  }

  /** What goes out: others may have corrected the entry since it was opened. Hours are paid, so it waits until that is known. */
  async function upToDate() {
    if (!entry) return { form, circumstances, mark, isAgreed: () => true }
    const sheets = await helpers.readAgain({ readAnew: () => readLatest([entry]) })
    if (!sheets) return null
    // Of one that is gone the server says so.
    const [latest = entry] = sheets
    const news = withNews(draft, latest, circumstances)
    const merged = { form: withEndedBreaks(news.form), circumstances: { ...circumstances, entry: latest } }
    return {
      ...merged,
      mark: markOf(merged.form, merged.circumstances, t),
      isAgreed: () => !news.isContested || keepsOwn(news.form, latest),
    }
  }

  /** Somebody else may have entered the shift since it was offered, and the talent may have forgotten that they did. */
  async function isNew(record: ManualEntry) {
    const { shift } = choice
    const days = [shift?.start_date ?? record.date, record.date]
    const sheets = await helpers.readAgain({ readAnew: () => readSheetsNear(days, { talent_id: talentId }) })
    if (!sheets) return false
    const others = sheets.filter((sheet) => !lost.some((entry) => isSheetOf(entry, sheet)))
    if (shift && !openShifts([shift.booking], others, talentId).some(({ key }) => key === shift.key)) {
      choice.query.refetch()
      await tell(t('Somebody else has just entered this shift.'))
      return false
    }
    const isDayChosen = Boolean(draft.date || initialData.date)
    const same =
      sheetOfSameTime(record, others) ?? (isDayChosen ? undefined : sheetOfDayBefore(form, record, others, now()))
    return !same || isMeant('This time is recorded already. Save it once more?', summaryOf(workEvent(same, t), t))
  }

  const isNoTimeMeant = () =>
    isMeant('The start and the end are the same.', 'No time will be recorded. Do you want to save it all the same?')

  /** Of several shifts none stood out, and none was chosen. */
  const isUndecided = !entry && draft.shift !== null && !choice.shift && choice.options.length > 0

  function checkBreaks(...entered: Parameters<typeof breakErrors>) {
    const wrong = breakErrors(...entered)
    // New messages each time: the form scrolls to them.
    setWrongBreaks(wrong.map((key) => key && [t(key)]))
    return !wrong.some(Boolean)
  }

  const change = (changes: Partial<EntryForm>) => {
    setWrongBreaks([])
    update(changes)
  }

  async function save() {
    const latest = await upToDate()
    if (!latest) return
    const { form, circumstances, mark, isAgreed } = latest
    const problems = problemsOf(form, circumstances)
    for (const problem of problems) await tell(t(problem))
    if (problems.length || !talentId || !getActiveDeptID) return

    const owner = { talent_id: talentId, department_id: getActiveDeptID, booking_id }
    const payload = recordOf(form, circumstances, { ...owner, mark })
    const isEachBreakRight = checkBreaks(form, circumstances)
    const times = ['check_in_time', 'check_out_time'] as const
    const values = {
      ...payload,
      hours: form.hours && readHours(form.hours),
      // Only a missing list fails the test.
      projects: form.projects.length ? form.projects : undefined,
      tags: payload.tags?.length ? payload.tags : undefined,
      excludes: [
        ...(circumstances.mode === 'mode3' ? times : (['hours'] as const)),
        ...(['projects', 'tags'] as const).filter((field) => !isAsked(field)),
        ...(isTalent && timesheetSettings?.should_add_description ? [] : (['description'] as const)),
      ],
    }
    const request = entry ? ({ action: 'edit', id: entry.id, payload } as const) : { payload }
    await validateSubmit(values, async () => {
      if (!isEachBreakRight || !(await isAgreed())) return
      if (isUndecided && !(await isNoBookingMeant())) return
      if (isNoTime(form, circumstances) && !(await isNoTimeMeant())) return
      if (!entry && !(await isNew(payload))) return
      const isSaved = await helpers.submit(manualEntry, request, {
        successTitle: 'brv_toast_time_sheet_recorded_successfully',
        onSuccess: close,
        onError: (failure) => mayBeDone(failure) && setLost([...lost, payload]),
        showApiError: true,
      })
      // The shift may be somebody else's by now.
      if (!isSaved && !entry) choice.query.refetch()
    })
  }

  async function remove() {
    if (!entry) return
    if (await handleRemoveTimeSheet(draft.opened ?? entry)) return close()
    // Others may have changed it since it was seen: it is looked at again here, and may go then.
    const [latest] = (await latestOf(readLatest([entry]))) ?? []
    if (!latest) return
    const news = withNews(draft, latest, circumstances)
    change({ ...news.form, ...(news.isContested && timeIn(formOf(latest))), opened: latest })
  }

  return {
    states: {
      form,
      /** The day of the start, which is recorded. */
      date,
      checkIn: check_in_time,
      checkOut: check_out_time,
      lateEnd: lateEnd(circumstances.shift),
      mode: circumstances.mode,
      isBreakAllowed: circumstances.isBreakAllowed,
      isEdit: Boolean(entry),
      isChanging,
      /** The day is the booking's. */
      isDayFixed: Boolean(entry?.booking_id),
      mark,
      errors,
      wrongBreaks,
    },
    memos: {
      choice,
      projects: distinct(entry?.projects, timesheetSettings?.projects),
      tags: distinct(form.tags, timesheetSettings?.tags, mark ? [mark] : []),
    },
    eventHandlers: {
      change,
      /** On the day that is in sight, whatever is entered next. */
      chooseShift: (shift: string | null) => change({ shift, date: form.date }),
      /** The times come along. */
      chooseDay: (date: string) =>
        change({ date, shift: undefined, checkIn: timeOfDay(form.checkIn), checkOut: timeOfDay(form.checkOut) }),
      changeHours: correcting((hours: string) => change({ hours }), 'hours'),
      changeDescription: correcting((description: string) => change({ description }), 'description'),
      toggleLabel(field: 'projects' | 'tags', label: string) {
        // The mark follows the times.
        if (label === mark) return
        change({ [field]: toggled(form[field], label) })
        setErrors((current) => ({ ...current, [field]: undefined }))
      },
      addBreak: () => change({ breaks: [...draft.breaks, NO_BREAK] }),
      changeBreak: (index: number, changes: Partial<Break>) =>
        change({ breaks: draft.breaks.map((pause, place) => (place === index ? { ...pause, ...changes } : pause)) }),
      removeBreak(index: number) {
        const others = draft.breaks.filter((_, place) => place !== index)
        change({ breaks: others.length ? others : [NO_BREAK] })
      },
      save,
      remove,
    },
  }
}

export type TimeEntryForm = ReturnType<typeof useTimeEntry>
