import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { messageOf } from '@/api/client/failures'
import { now } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import type { Timesheet } from '@/api/timesheets'
import { isOffered } from '@/api/timesheetSettings'
import { useT } from '@/i18n'
import { showToast, tell } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import { isAwaited, useSheet } from '@/ui'
import type { TimesheetForm } from './entry/TimeEntryModal'
import { approvable, rangeOf, type DateRange, type TimesheetEvent, type WorkEvent } from './events'
import { useEvents, type TypeFilter } from './useEvents'
import { useTimesheetReview } from './useTimesheetReview'

export type TimesheetTab = 'list' | 'week' | 'month'

function openLeaveReview(request: HolidayRequest, headerTitle: string) {
  const data = { ...request, id: request.parent_id ?? request.id }
  navigate('NotificationPreview', { data: { data }, modalName: 'leaves_review', headerTitle })
}

/** Whether the entry is about to go, or an edit of it has no answer yet: nobody edits it meanwhile. */
export function useIsChanging(entryId: number | undefined) {
  const removed = helpers.useUnderway(mutations.timesheets.useRemoveTimesheet(), 'answered')
  const edited = helpers.useUnderway(mutations.timesheets.useManualTimeEntry(), 'answered')
  return entryId !== undefined && [...removed, ...edited].some(({ id }) => id === entryId)
}

/** One talent's time: what screens that list it show and do. */
export function useTimesheet({ talentId }: { talentId?: number }) {
  const t = useT()
  const { isTalent, getActiveDeptID: department_id } = useUserSettingsContext()
  const [selectedTab, setTab] = useState<TimesheetTab>(isTalent ? 'list' : 'week')
  const [selectedFilters, setSelectedFilters] = useState<TypeFilter>(0)
  // The list shows everything, unless the filter sheet has narrowed it.
  const [listRange, setListRange] = useState<DateRange | null>(null)
  const [calendarRange, setCalendarRange] = useState(() => rangeOf(now(), 'week'))
  const details = useSheet<WorkEvent>()
  const entering = useSheet<TimesheetForm>()

  const dateRange = selectedTab === 'list' ? listRange : calendarRange
  const { events, hasTimesheets, query } = useEvents(talentId, { dateRange, selectedFilters })
  const isOpened = (event: TimesheetEvent): event is WorkEvent => event.type === 'Work' && event.id === details.item?.id
  const settings = queries.timesheetSettings.useTalentTimeTrackerSettings({ talent_id: talentId, department_id })
  const review = useTimesheetReview({ talentId, events, dateRange })
  const removal = mutations.timesheets.useRemoveTimesheet()

  const setSelectedTab = (tab: TimesheetTab) => {
    setTab(tab)
    review.resetFormStates()
    if (tab !== 'list') setCalendarRange(rangeOf(now(), tab))
  }

  /** Opens the event, or in review mode selects it. */
  const onSelectEvent = (event: TimesheetEvent) => {
    if (event.type === 'Leave') return openLeaveReview(event.leaveData, t('brv_label_leave_requests'))
    return review.isReviewing ? review.select(event) : details.open(event)
  }

  /** For a new entry, on that day where one is given, or for one that is there. */
  const onOpenTimesheetForm = async (form: TimesheetForm) => {
    const { data, error } = settings.data ? settings : await settings.refetch({ cancelRefetch: false })
    if (!data) return showToast({ type: 'error', text1: messageOf(error) })
    if (!isOffered(data)) return tell(t('brv_alert_timesheet_settings_not_available'))
    entering.open(form)
  }

  /** Answers whether it is gone. */
  const handleRemoveTimeSheet = (sheet: Timesheet) =>
    helpers.submit(removal, sheet, { successMsg: 'brv_label_time_sheet_remove_successfully' })

  return {
    state: {
      events,
      selectedTab,
      selectedFilters,
      isNarrowed: selectedFilters !== 0 || (selectedTab === 'list' && listRange !== null),
      calendarRange,
      /** What is shown; null for all that there is. */
      dateRange,
      /** Also what is shown already, as long as nobody may review it. */
      isLoadingTimesheets: isAwaited(query) || (query.isFetching && !hasTimesheets),
      /** Empty where the talent has none; nothing before they are known. */
      timesheetSettings: settings.data,
      isReviewing: review.isReviewing,
      reviewingTimesheetIds: review.reviewingTimesheetIds,
      isDeciding: review.isDeciding,
      canReview: hasTimesheets,
      canApproveRemaining: hasTimesheets && approvable(events).length > 0,
      /** As it is by now, also after an edit. */
      timesheetInfo: events.find(isOpened) ?? details.item,
    },
    setters: {
      setSelectedTab,
      setSelectedFilters,
      setListRange,
      /** Of the list, the week or the month, whichever is shown. */
      setDateRange: selectedTab === 'list' ? setListRange : setCalendarRange,
      refresh: query.refetch,
      refetchTimesheetSettings: settings.refetch,
    },
    eventHandlers: {
      onEnableReview: review.onEnableReview,
      resetFormStates: review.resetFormStates,
      onReview: review.onReview,
      onSelectEvent,
      onOpenTimesheetForm,
      handleRemoveTimeSheet,
    },
    refs: { details, entering },
    apis: { query },
  }
}

export type TimesheetOfTalent = ReturnType<typeof useTimesheet>
