import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext, validators } from '@/api'
import { dayOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { useValidate } from '@/ui'
import { bookingOptions } from '../bookingOptions'
import { entryModeOf } from '../rules'
import { useShiftBookings } from '../useShiftBookings'
import { EMPTY, endsNextDay, formOf, markOf, NO_BREAK, problemsOf, recordOf, type Break, type EntryForm } from './rules'
import type { TimeEntryModalProps, TimesheetForm } from './TimeEntryModal'

type TimeEntryProps = Omit<TimeEntryModalProps, 'reference' | 'onClose'> & {
  initialData: TimesheetForm
  close: () => void
}

/** The bookings to record time for: of that day, where one is known. */
function useBookingChoice({ talentId, initialData }: TimeEntryProps, chosenId: number | null) {
  const t = useT()
  const { isSupplier, getActiveDeptID: department_id } = useUserSettingsContext()
  const { action, data: entry, date: single_date } = initialData
  const isEdit = action === 'edit'
  const filter = {
    department_id,
    single_date,
    'assigned_booking_talent.talent.id': talentId,
    external_department_id: isSupplier ? department_id : undefined,
  }
  const bookings = useShiftBookings(talentId, { filter }, !isEdit)
  const recorded = entry?.booking ? [entry.booking] : []
  const offered = isEdit ? recorded : bookings.offered
  const isOnlyOne = offered.length === 1 && !bookings.query.hasNextPage
  return {
    booking: offered.find(({ id }) => isOnlyOne || id === chosenId),
    options: bookingOptions(offered, t),
    isLoading: !isEdit && bookings.isLoading,
    // A list that failed to load says so inside.
    isLocked: isEdit || (!bookings.query.error && (!offered.length || (isOnlyOne && Boolean(single_date)))),
    query: bookings.query,
  }
}

/** What is filled in, and what follows from it and the booking. */
function useEntryForm(props: TimeEntryProps) {
  const t = useT()
  const today = helpers.useToday()
  const { isBreakAllowed = false, initialData } = props
  const { data: entry, date } = initialData
  const [draft, setDraft] = useState(() => (entry ? formOf(entry) : EMPTY))
  const choice = useBookingChoice(props, draft.booking_id)
  const { booking } = choice
  const form: EntryForm = {
    ...draft,
    booking_id: booking?.id ?? entry?.booking_id ?? null,
    date: draft.date || date || (booking ? dayOf(booking.start_date) : today),
  }
  const circumstances = {
    mode: entryModeOf(entry, props.mode ?? 'mode2'),
    isNight:
      endsNextDay(booking?.start_date, booking?.end_date) || endsNextDay(entry?.check_in_time, entry?.check_out_time),
    isBreakAllowed,
  }
  return {
    form,
    choice,
    circumstances,
    mark: markOf(form, booking, circumstances, t),
    update: (changes: Partial<EntryForm>) => setDraft((current) => ({ ...current, ...changes })),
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
  const { form, choice, circumstances, mark, update } = useEntryForm(props)
  const { errors, setErrors, validateSubmit } = useValidate(validators.scheduling.TimeTrackingForm)
  const manualEntry = mutations.timesheets.useManualTimeEntry()
  const { data: entry } = initialData
  const isEdit = initialData.action === 'edit'

  /** Talents may have to name a project or a tag, if there are any. */
  const isAsked = (field: 'projects' | 'tags') =>
    isTalent && Boolean(timesheetSettings?.[`should_add_${field}`] && timesheetSettings[field]?.length)

  async function save() {
    const problems = problemsOf(form, circumstances)
    for (const problem of problems) await tell(t(problem))
    if (problems.length || !talentId || !getActiveDeptID) return

    const owner = { talent_id: talentId, department_id: getActiveDeptID }
    const payload = recordOf(form, { ...circumstances, ...owner, mark, isEdit })
    const times = ['check_in_time', 'check_out_time'] as const
    const values = {
      ...payload,
      hours: form.hours,
      // Only a missing list fails the test.
      projects: form.projects.length ? form.projects : undefined,
      tags: form.tags.length ? form.tags : undefined,
      excludes: [
        ...(circumstances.mode === 'mode3' ? times : (['hours'] as const)),
        ...(['projects', 'tags'] as const).filter((field) => !isAsked(field)),
      ],
    }
    const change = entry && isEdit ? ({ action: 'edit', id: entry.id, payload } as const) : { payload }
    await validateSubmit(values, () =>
      helpers.submit(manualEntry, change, {
        successTitle: 'brv_toast_time_sheet_recorded_successfully',
        onSuccess: close,
      }),
    )
  }

  return {
    states: { form, isEdit, mark, errors, ...circumstances },
    memos: {
      choice,
      projects: distinct(entry?.projects, timesheetSettings?.projects),
      tags: distinct(form.tags, timesheetSettings?.tags, mark ? [mark] : []),
    },
    eventHandlers: {
      update,
      chooseBooking(id: number) {
        const chosen = choice.options.find(({ value }) => value === id)
        update({ booking_id: id, ...(chosen && { date: dayOf(chosen.start_date) }) })
      },
      toggleLabel(field: 'projects' | 'tags', label: string) {
        // The mark follows the times.
        if (label === mark) return
        update({ [field]: toggled(form[field], label) })
        setErrors((current) => ({ ...current, [field]: undefined }))
      },
      addBreak: () => update({ breaks: [...form.breaks, NO_BREAK] }),
      changeBreak: (index: number, changes: Partial<Break>) =>
        update({ breaks: form.breaks.map((pause, place) => (place === index ? { ...pause, ...changes } : pause)) }),
      removeBreak(index: number) {
        const others = form.breaks.filter((_, place) => place !== index)
        update({ breaks: others.length ? others : [NO_BREAK] })
      },
      save,
      async remove() {
        if (entry && (await handleRemoveTimeSheet({ id: entry.id }))) close()
      },
    },
  }
}

export type TimeEntryForm = ReturnType<typeof useTimeEntry>
