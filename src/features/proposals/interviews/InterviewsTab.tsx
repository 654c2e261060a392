/*
 * Shows a booking's interviews and its unanswered suggested times in one calendar, and lets them
 * be opened, edited or deleted. The two lists are merged by entriesOf; a press hands an entry to
 * the details sheet, and the entry with that id becomes the selection that both sheets work on.
 * Changes then go to one of two handlers, depending on whether the entry is agreed or only
 * suggested.
 */
import { helpers } from '@/api'
import type { BookingInterview } from '@/api/interviews'
import { useT } from '@/i18n'
import { EntryText, NotLoaded, useSheet, WeekViewCalendar, type EntryPosition } from '@/ui'
import { EditInterviewSchedule } from './EditInterviewSchedule'
import { InterviewDetailSheet } from './InterviewDetailSheet'
import { entriesOf, isAgreed, spanOf, type InterviewEntry, type SuggestedTime } from './rules'
import { useBookingInterviews } from './useBookingInterviews'
import { useInterviewSchedule } from './useInterviewSchedule'

type InterviewsTabProps = {
  booking: { id: number; start_date: string }
  /** The applicant sees interviews, but doesn't move them. */
  isReadOnly?: boolean
}

/** The interviews for a booking in a week's calendar, with the times that wait for an answer. */
export function InterviewsTab({ booking, isReadOnly = false }: InterviewsTabProps) {
  const { states, refs, eventHandlers, apis } = useInterviewsTab(booking.id)
  const { entries, selected, isBusy } = states
  // Reloads only the first list that failed. If the other one failed too, its error takes this
  // place once the first has loaded.
  if (apis.failed) return <NotLoaded error={apis.failed.error} onReload={apis.failed.refetch} />
  // In read-only use the details sheet gets no handlers, so neither an edit nor a deletion can
  // start from it.
  return (
    <>
      <WeekViewCalendar
        weekStartYear
        events={entries}
        EventComponent={EventComponent}
        onEventPress={refs.details.open}
        isLoading={apis.isLoading}
      />
      <InterviewDetailSheet
        reference={refs.details.reference}
        schedule={selected}
        isBusy={isBusy}
        onPressEditInterview={isReadOnly ? undefined : () => refs.editing.open()}
        onPressDeleteInterview={isReadOnly ? undefined : eventHandlers.remove}
      />
      {selected ? (
        <EditInterviewSchedule
          reference={refs.editing.reference}
          schedule={selected.record}
          minDate={booking.start_date}
          isBusy={isBusy}
          onSaveChangesBtnPress={(record) => eventHandlers.change('edit', { ...selected, record })}
        />
      ) : null}
    </>
  )
}

/**
 * A component of its own, because the name comes from a hook that has to run once for each entry.
 */
function EventComponent({ event, position }: { event: InterviewEntry; position: EntryPosition }) {
  const { getInterviewTalentName } = useInterviewSchedule(event.record).memos
  return <EntryText {...position} text={getInterviewTalentName} />
}

function useInterviewsTab(bookingID: number) {
  const t = useT()
  const { states, apis, events } = useBookingInterviews(bookingID, { getInterviewRequests: true, getInterviews: true })
  const { interviews, interviewRequests } = apis
  const details = useSheet<InterviewEntry>()
  const editing = useSheet()

  // Nothing is listed until both lists are there, so half of the entries can't pass for all of
  // them.
  const isLoaded = interviews.data && interviewRequests.data
  const entries = isLoaded ? entriesOf(interviews.data.list, interviewRequests.data.list) : []
  // What was changed shows as soon as the server has it.
  const selected = entries.find(({ id }) => id === details.item?.id) ?? details.item

  // Interview 3 and suggested time 3 can exist side by side, so the status has to decide which
  // busy check gets the id.
  const isBusy = selected && (isAgreed(selected) ? states.isInterviewBusy : states.isTimeBusy)(selected.record.id)

  // The casts rest on entriesOf, which gives the agreed status to interviews and the pending one
  // to suggested times. An edit spreads the selected entry around the new record, so its status
  // still picks the right handler.
  const change = (type: 'edit' | 'delete', entry: InterviewEntry) =>
    isAgreed(entry)
      ? events.handleUpdateInterview(type, entry.record as BookingInterview)
      : events.handleReplyToInterviewRequest(type, entry.record as SuggestedTime)

  const remove = async () => {
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_delete_interview'),
      about: selected && spanOf(selected.record),
      desc: t('brv_label_interview_delete_confirmation'),
      confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    })
    if (!isSure || !selected || !(await change('delete', selected))) return
    // Another entry may have been opened while the question and the deletion were under way. The
    // sheet closes only if it still shows the deleted one.
    if (details.showing()?.id === selected.id) details.close()
  }

  return {
    states: { entries, selected, isBusy },
    refs: { details, editing },
    eventHandlers: { change, remove },
    apis: {
      isLoading: interviews.isLoading || interviewRequests.isLoading,
      failed: [interviews, interviewRequests].find(({ isError, data }) => isError && !data),
    },
  }
}
