// What happened that the user should know of. Reading and marking run in the background: failures are silent.
import { useMutation, useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { COUNTER, needsAction, NOTIFICATIONS, type NotificationsFilter } from './arrivals'
import { change, send } from './client/answers'
import { useEnabled, useInfinite, type AnswerOptions, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { stringifyParams } from './client/params'
import { queryClient } from './client/queryClient'
import { useUserSettingsContext } from './client/userSettings'
import { changeRecords, findRecord, invalidate } from './helpers/cache'

type Named = { name: string }

/** Fills the placeholders of the text. */
type Placeholders = {
  talent_name: string
  talent1_name: string
  talent2_name: string
  talent: Named
  old_talent_name: string
  new_talent_name: string
  supplier: Named
  created_by: string | Named
  leave_type: string
  request_from_date: string
  request_to_date: string
  /** Null where no day of the leave has been decided so. */
  approved_from_date: string | null
  approved_to_date: string | null
  rejected_from_date: string | null
  rejected_to_date: string | null
  approved_dates: string[]
  rejected_dates: string[]
  pending_review: string[]
  start_date: string
  date_time: string
  booking_end_date: string
  service_name: string
  department_name: string
  customer_department_name: string
  sector_name: string
  chat_name: string
  no_of_timeslots: number
  number_of_talents: number
  number_of_offers_received: number
  booking: { id: number }
}

export type NotificationData = Partial<Placeholders> & {
  /** The key of the text. */
  message: string
  avatar_url?: string
  is_actionable?: boolean
  booking_id?: number
  booking_group_id?: number | null
  booking_change_request_id?: number
  holiday_request_id?: number
  sick_leave_booking_handling_id?: number
  /** Of the booking that is to be given to somebody else. */
  service_id?: number
  created_by_id?: number
  is_created_by_middleman?: boolean
}

export type Notification = {
  id: number
  /** The event: decides where a tap leads. */
  type: string
  department_id: number
  created_at: string
  read_at: string | null
  /** Null while an actionable one waits for its action. */
  actioned_at: string | null
  is_actionable: boolean
  /** Some events have nothing more to say. */
  data: NotificationData | null
}

/** The newest first; when it can't be read anew, the last good list stays. */
export function useFetchNotifications(
  { filter }: { filter?: NotificationsFilter } = {},
  options?: ListQueryOptions<Notification>,
) {
  const { getActiveUserID, getActiveDeptID } = useUserSettingsContext()
  return useInfinite<Notification>(
    NOTIFICATIONS,
    {
      listKey: 'notifications',
      extraKey: [getActiveUserID, getActiveDeptID, filter],
      queryParams: { sortBy: '-created_at', filter },
    },
    { enabled: Boolean(getActiveUserID), ...options },
  )
}

type Count = ApiResponse<{ counter: number }>

/** How many are unread, or read; in `data.counter` of the answer. Keeps the last good number as well. */
export function useFetchNotificationsCount({ read = false }: { read?: boolean } = {}, options?: AnswerOptions<Count>) {
  const { getActiveUserID, getActiveRole } = useUserSettingsContext()
  const query = stringifyParams({ all: 'true', sort: '-created_at', 'filter[read]': read })
  const enabled = useEnabled({ enabled: Boolean(getActiveUserID), ...options })
  return useQuery<Count>({
    queryKey: [COUNTER, read, getActiveUserID, getActiveRole],
    queryFn: () => send({ url: `${NOTIFICATIONS}/count?${query}` }),
    ...options,
    enabled,
  })
}

/** A mark that failed may be of a notification that has gone, or may be made all the same. */
const onError = () => void invalidate(NOTIFICATIONS, COUNTER)

/** Shown at once in the lists on screen, which may be long. */
function mark(fields: Partial<Notification>, id?: number) {
  changeRecords<Notification>(NOTIFICATIONS, id === undefined ? 'all' : [id], () => fields)
  void invalidate(COUNTER)
}

/** How many are unread, until the server has counted them. */
const count = (change: (counter: number) => number) =>
  queryClient.setQueriesData<Count>(
    { queryKey: [COUNTER, false] },
    (known) => known?.data && { ...known, data: { counter: change(known.data.counter) } },
  )

export const useMarkAsRead = () =>
  useMutation({
    mutationFn: (id: number) => change('put', `${NOTIFICATIONS}/${id}/read`),
    meta: { isSilent: true },
    onSuccess(_, id) {
      count((unread) => Math.max(unread - 1, 0))
      mark({ read_at: 'marked_as_read' }, id)
    },
    onError,
  })

export const useMarkAsActioned = () =>
  useMutation({
    mutationFn: (id: number) => change('put', `${NOTIFICATIONS}/${id}/actioned`),
    meta: { isSilent: true },
    onSuccess: (_, id) => mark({ actioned_at: 'marked_as_actioned' }, id),
    onError,
  })

/** Whatever led here waits for nobody any more once that is settled, whoever did it. */
export function useSettledNotification(id: number | undefined, isSettled: boolean) {
  const { mutate } = useMarkAsActioned()
  useEffect(() => {
    const known = id && findRecord<Notification>(NOTIFICATIONS, id)
    if (known && isSettled && needsAction(known) && !known.actioned_at) mutate(known.id)
  }, [id, isSettled, mutate])
}

export const useMarkAllAsRead = () =>
  useMutation({
    mutationFn: () => change('post', `${NOTIFICATIONS}/mark-all-as-read`),
    onSuccess() {
      count(() => 0)
      mark({ read_at: 'marked_as_read' })
    },
    onError,
  })
