import { useRef, useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { messageOf } from '@/api/client/failures'
import { LEAVE_STATUS } from '@/api/constants/leavesType'
import { now } from '@/api/helpers/time'
import type { HolidayRequest } from '@/api/holidays'
import { useT } from '@/i18n'
import { showToast, tell } from '@/platform/messages'
import { navigate } from '@/platform/navigation'
import type { SheetReference } from '@/ui'
import type { TimesheetForm } from './entry/TimeEntryModal'
import { approvableIds, listEvents, rangeOf, type DateRange, type TimesheetEvent, type WorkEvent } from './events'

export type TimesheetTab = 'list' | 'week' | 'month'

/** 0 everything, 1 work without its breaks, 2 only what has breaks. */
export type TypeFilter = 0 | 1 | 2

type Period = { dateRange: DateRange | null; selectedFilters: TypeFilter }

/** Others may have changed it meanwhile: whoever opens a screen, or comes back to it, sees the latest. */
const ALWAYS_FRESH = { staleTime: 0, refetchOnMount: 'always' } as const

function useEvents(talentId: number | undefined, { dateRange, selectedFilters }: Period) {
  const t = useT()
  const { getTimeDifference } = helpers.useTime()
  const { isTalent, getActiveDeptID: department_id } = useUserSettingsContext()
  const enabled = Boolean(talentId)

  const timesheets = queries.timesheets.useFetchTalentTimesheets(
    {
      queryParams: {
        inclusions: ['time_sheet_breaks', 'booking.service', 'overtime_and_shorttime'],
        filter: {
          talent_id: talentId,
          department_id,
          range: dateRange ? `date,${dateRange.from},${dateRange.to}` : undefined,
          has_time_sheet_breaks: selectedFilters === 2 || undefined,
        },
        sortBy: '-date',
        showAll: true,
      },
    },
    { enabled, ...ALWAYS_FRESH },
  )
  const leaves = queries.holidays.useGetHolidayRequests(
    {
      endpoint: isTalent ? 'my-holiday-requests' : 'holiday-requests',
      talent_id: talentId,
      filter: {
        request_status: [LEAVE_STATUS.PENDING, LEAVE_STATUS.APPROVED, LEAVE_STATUS.REJECTED],
        filter_between: dateRange ? `${dateRange.from},${dateRange.to}` : undefined,
      },
    },
    { enabled, ...ALWAYS_FRESH },
  )

  const events = listEvents(timesheets.data?.list ?? [], leaves.data?.list ?? [], { t, getTimeDifference })
  return {
    events,
    hasTimesheets: timesheets.isSuccess && !timesheets.isFetching,
    query: {
      isFetching: timesheets.isFetching || leaves.isFetching,
      error: timesheets.error ?? leaves.error,
      async refetch() {
        const answers = await Promise.all([timesheets.refetch(), leaves.refetch()])
        return { error: answers.find(({ error }) => error)?.error ?? null }
      },
    },
  }
}

function openLeaveReview(request: HolidayRequest, headerTitle: string) {
  const data = { ...request, id: request.parent_id ?? request.id }
  navigate('NotificationPreview', { data: { data }, modalName: 'leaves_review', headerTitle })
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
  const [selection, setSelection] = useState<number[] | null>(null)
  const [timesheetInfo, setTimesheetInfo] = useState<WorkEvent | null>(null)
  const [timesheetForm, setTimesheetForm] = useState<TimesheetForm>({ action: 'add' })
  const timeSheetEntryModalRef = useRef<SheetReference>(null)
  const timesheetInfoModalRef = useRef<SheetReference>(null)

  const dateRange = selectedTab === 'list' ? listRange : calendarRange
  const { events, hasTimesheets, query } = useEvents(talentId, { dateRange, selectedFilters })
  const isOpened = (event: TimesheetEvent): event is WorkEvent =>
    event.type === 'Work' && event.id === timesheetInfo?.id
  const settings = queries.timesheetSettings.useTalentTimeTrackerSettings({ talent_id: talentId, department_id })
  const review = mutations.timesheets.useReviewTimesheet()
  const removal = mutations.timesheets.useRemoveTimesheet()

  const setSelectedTab = (tab: TimesheetTab) => {
    setTab(tab)
    setSelection(null)
    if (tab !== 'list') setCalendarRange(rangeOf(now(), tab))
  }

  const onReview = (action: 'approve' | 'reject', time_sheets: number[]) => {
    const verdict = t(action === 'approve' ? 'brv_label_approved' : 'brv_label_rejected')
    const isOne = selection?.length === 1
    return helpers.submit(
      review,
      { department_id, action, time_sheets },
      {
        // The user may have gone on selecting meanwhile.
        onSuccess: () =>
          setSelection((ids) => (ids && ids !== selection ? ids.filter((id) => !time_sheets.includes(id)) : null)),
        successTitle: `${t('brv_label_shifts')} ${verdict}!`,
        successMsg: isOne
          ? `brv_label_timesheet_has_been_${action === 'approve' ? 'approved' : 'rejected'}`
          : `${t('brv_label_shifts_given_range_been')} ${verdict.toLowerCase()}`,
        errorTitle: 'brv_label_shifts_approval_error',
      },
    )
  }

  const select = (id: number) =>
    setSelection((ids) => (ids?.includes(id) ? ids.filter((other) => other !== id) : [...(ids ?? []), id]))

  /** Opens the event, or in review mode selects it. */
  const onSelectEvent = (event: TimesheetEvent) => {
    if (event.type === 'Leave') return openLeaveReview(event.leaveData, t('brv_label_leave_requests'))
    if (selection) return select(event.id)
    setTimesheetInfo(event)
    timesheetInfoModalRef.current?.open()
  }

  /** For a new entry, on that day where one is given, or for one that is there. */
  const onOpenTimesheetForm = async (form: TimesheetForm) => {
    const { data, error } = settings.data ? settings : await settings.refetch({ cancelRefetch: false })
    if (!data) return showToast({ type: 'error', text1: messageOf(error) })
    if (!data.id) return tell(t('brv_alert_timesheet_settings_not_available'))
    setTimesheetForm(form)
    timeSheetEntryModalRef.current?.open()
  }

  const handleRemoveTimeSheet = ({ id }: { id: number }) =>
    helpers.submit(
      removal,
      { id },
      {
        successMsg: 'brv_label_time_sheet_remove_successfully',
        onSuccess() {
          timeSheetEntryModalRef.current?.close()
          timesheetInfoModalRef.current?.close()
        },
      },
    )

  return {
    state: {
      events,
      selectedTab,
      selectedFilters,
      calendarRange,
      isLoadingTimesheets: query.isFetching,
      /** An empty record where the talent has none; nothing before they are known. */
      timesheetSettings: settings.data,
      isReviewing: selection !== null,
      reviewingTimesheetIds: selection ?? [],
      canApproveRemaining: hasTimesheets,
      /** As it is by now, also after an edit. */
      timesheetInfo: events.find(isOpened) ?? timesheetInfo,
      timesheetForm,
    },
    setters: { setSelectedTab, setSelectedFilters, setListRange, setCalendarRange },
    eventHandlers: {
      onEnableReview: () => setSelection([]),
      resetFormStates: () => setSelection(null),
      onReviewSelected: (action: 'approve' | 'reject') => onReview(action, selection ?? []),
      onApproveRemaining: () => onReview('approve', approvableIds(events)),
      onSelectEvent,
      onOpenTimesheetForm,
      handleRemoveTimeSheet,
    },
    refs: { timeSheetEntryModalRef, timesheetInfoModalRef },
    apis: { query },
  }
}

export type TimesheetOfTalent = ReturnType<typeof useTimesheet>
