import { useState } from 'react'
import { helpers, mutations, useUserSettingsContext, validators } from '@/api'
import { dayOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { useValidate } from '@/ui'
import { bookingOptions } from '../bookingOptions'
import { useShiftBookings } from '../useShiftBookings'
import {
  EMPTY,
  endsNextDay,
  entryModeOf,
  formOf,
  markOf,
  NO_BREAK,
  problemsOf,
  recordOf,
  type Break,
  type EntryForm,
} from './rules'
import type { TimeEntryModalProps } from './TimeEntryModal'

type TimeEntryProps = Omit<TimeEntryModalProps, 'reference' | 'onClose'> & { close: () => void }

/** The bookings to record time for: of that day, where one is known. */
function useBookingChoice({ talentId, initialData }: TimeEntryProps, chosenId: number | null) {
  const t = useT()
  const { isSupplier, getActiveDeptID: department_id } = useUserSettingsContext()
  const { action, data: entry, date: single_date } = initialData
  const isEdit = action === 'edit'
  const bookings = useShiftBookings(
    talentId,
    {
      filter: {
        department_id,
        single_date,
        'assigned_booking_talent.talent.id': talentId,
        external_department_id: isSupplier ? department_id : undefined,
      },
    },
    !isEdit,
  )
  const recorded = entry?.booking ? [entry.booking] : []
  const offered = isEdit ? recorded : bookings.offered
  const isOnlyOne = offered.length === 1 && !bookings.query.hasNextPage
  const booking = offered.find(({ id }) => isOnlyOne || id === chosenId)
  return {
    booking,
    options: bookingOptions(offered, t),
    isLoading: !isEdit && bookings.isLoading,
    isLocked: isEdit || (!bookings.query.error && (!offered.length || (isOnlyOne && Boolean(single_date)))),
    query: bookings.query,
  }
}

const distinct = (...lists: (string[] | undefined)[]) =>
  helpers.createDropDownOptions([...new Set(lists.flatMap((list) => list ?? []))])

export function useTimeEntry(props: TimeEntryProps) {
  const { talentId, isBreakAllowed = false, timesheetSettings, initialData, handleRemoveTimeSheet, close } = props
  const t = useT()
  const today = helpers.useToday()
  const { isTalent, getActiveDeptID } = useUserSettingsContext()
  const { data: entry } = initialData
  const isEdit = initialData.action === 'edit'
  const [draft, setDraft] = useState(() => (entry ? formOf(entry) : EMPTY))
  const { errors, setErrors, validateSubmit } = useValidate(validators.scheduling.TimeTrackingForm)
  const manualEntry = mutations.timesheets.useManualTimeEntry()
  const choice = useBookingChoice(props, draft.booking_id)
  const { booking } = choice

  const form: EntryForm = {
    ...draft,
    booking_id: booking?.id ?? (isEdit ? draft.booking_id : null),
    date: draft.date || initialData.date || (booking ? dayOf(booking.start_date) : today),
  }
  const mode = entryModeOf(entry, props.mode ?? 'mode2')
  const isNight =
    endsNextDay(booking?.start_date, booking?.end_date) || endsNextDay(entry?.check_in_time, entry?.check_out_time)
  const circumstances = { mode, isNight, isBreakAllowed }
  const mark = markOf(form, booking, circumstances, t)
  const projects = distinct(entry?.projects, timesheetSettings?.projects)
  const tags = distinct(draft.tags, timesheetSettings?.tags, mark ? [mark] : [])

  const update = (changes: Partial<EntryForm>) => setDraft((current) => ({ ...current, ...changes }))
  const toggled = (list: string[], label: string) =>
    list.includes(label) ? list.filter((other) => other !== label) : [...list, label]

  const changeBreak = (index: number, changes: Partial<Break>) =>
    update({ breaks: form.breaks.map((pause, place) => (place === index ? { ...pause, ...changes } : pause)) })
  const removeBreak = (index: number) => {
    const others = form.breaks.filter((_, place) => place !== index)
    update({ breaks: others.length ? others : [NO_BREAK] })
  }

  /** Talents may have to name a project or a tag, if there are any. */
  const isAsked = (isMandatory: boolean | undefined, options: unknown[]) =>
    isTalent && Boolean(isMandatory) && options.length > 0

  async function save() {
    const problems = problemsOf(form, circumstances)
    for (const problem of problems) await tell(t(problem))
    if (problems.length || !talentId || !getActiveDeptID) return

    const payload = recordOf(form, {
      ...circumstances,
      mark,
      isEdit,
      talent_id: talentId,
      department_id: getActiveDeptID,
    })
    const values = {
      ...payload,
      hours: form.hours,
      // Only a missing list fails the test.
      projects: form.projects.length ? form.projects : undefined,
      tags: form.tags.length ? form.tags : undefined,
      excludes: [
        ...(mode === 'mode3' ? (['check_in_time', 'check_out_time'] as const) : (['hours'] as const)),
        ...(isAsked(timesheetSettings?.should_add_projects, projects) ? [] : (['projects'] as const)),
        ...(isAsked(timesheetSettings?.should_add_tags, tags) ? [] : (['tags'] as const)),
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
    states: { form, isEdit, mode, isNight, mark, errors, booking, isBreakAllowed },
    memos: { projects, tags, choice },
    eventHandlers: {
      update,
      chooseBooking(id: number) {
        const chosen = choice.options.find(({ value }) => value === id)
        update({ booking_id: id, ...(chosen && { date: dayOf(chosen.start_date) }) })
      },
      toggleProject(label: string) {
        update({ projects: toggled(form.projects, label) })
        setErrors((current) => ({ ...current, projects: undefined }))
      },
      toggleTag(label: string) {
        // The mark follows the times.
        if (label === mark) return
        update({ tags: toggled(form.tags, label) })
        setErrors((current) => ({ ...current, tags: undefined }))
      },
      addBreak: () => update({ breaks: [...form.breaks, NO_BREAK] }),
      changeBreak,
      removeBreak,
      save,
      async remove() {
        if (entry && (await handleRemoveTimeSheet({ id: entry.id }))) close()
      },
    },
  }
}

export type TimeEntryForm = ReturnType<typeof useTimeEntry>
