// What happened that the user should know of. Reading and marking run in the background: failures are silent.
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { COUNTER, needsAction, NOTIFICATIONS, type NotificationsFilter } from './arrivals'
import { change, send } from './client/answers'
import { useEnabled, useInfinite, type AnswerOptions, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { stringifyParams } from './client/params'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { changeRecords, findRecord, invalidate, layOver } from './helpers/cache'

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

/** The lists may be long: they show a mark without being read again, unless it failed. It may be made all the same. */
const marking = { makesOld: [COUNTER], onError: () => void invalidate(NOTIFICATIONS) }

const mark = (ids: number[] | 'all', fields: Partial<Notification>) =>
  changeRecords<Notification>(NOTIFICATIONS, ids, () => fields)

export const useMarkAsRead = () =>
  useChange('mark as read', {
    mutationFn: (id: number) => change('put', `${NOTIFICATIONS}/${id}/read`),
    ...marking,
    meta: { isSilent: true },
    show: (id) => mark([id], { read_at: 'marked_as_read' }),
  })

export const useMarkAsActioned = () =>
  useChange('mark as actioned', {
    mutationFn: (id: number) => change('put', `${NOTIFICATIONS}/${id}/actioned`),
    ...marking,
    meta: { isSilent: true },
    show: (id) => mark([id], { actioned_at: 'marked_as_actioned' }),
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
  useChange('mark all as read', {
    mutationFn: () => change('post', `${NOTIFICATIONS}/mark-all-as-read`),
    ...marking,
    show() {
      mark('all', { read_at: 'marked_as_read' })
      layOver<Count>([COUNTER, false], (known) => known && { ...known, data: { counter: 0 } })
    },
  })
