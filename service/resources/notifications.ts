/*
 * Lists and counts the caller's notifications and stamps them as read or acted on. Listing,
 * counting and marking all as read share one selection, by user and role, while marking a single
 * one asks only that it is the caller's own. A stamp that is already set stays, so a repeated call
 * keeps the first time.
 */
import { endpoints } from '../frame/endpoints'
import type { Call } from '../frame/call'
import { isTrue, list, select, type FilterRule } from '../frame/lists'
import { presentNotification } from '../present/people'
import type { Notification } from '../records/people'

/** The caller's in the role, of all departments. */
const ownNotifications = ({ db, caller, role }: Call) =>
  db.notifications.where((each) => each.user_id === caller.id && each.role === role)

const FILTERS: { [name: string]: FilterRule<Notification> } = {
  actionable: ({ is_actionable }, values) => is_actionable === isTrue(values),
  // Only the time of reading is stored, so it becomes a yes or no first: asking for unread ones
  // finds those without a time.
  read: ({ read_at }, values) => Boolean(read_at) === isTrue(values),
}

function mark(call: Call<'notifications/:id'>, field: 'read_at' | 'actioned_at') {
  const notification = call.db.notifications.get(call.params.id)
  call.requireSelf(notification.user_id)
  notification[field] ??= call.now
}

export const notifications = endpoints({
  'GET notifications': (call) =>
    list(call, 'notifications', ownNotifications(call), {
      filters: FILTERS,
      sort: '-created_at',
      present: presentNotification,
    }),

  'GET notifications/count': (call) => ({ counter: select(call, ownNotifications(call), { filters: FILTERS }).length }),

  'PUT notifications/:id/read': (call) => mark(call, 'read_at'),
  'PUT notifications/:id/actioned': (call) => mark(call, 'actioned_at'),

  'POST notifications/mark-all-as-read': (call) => {
    // The filters play no part here.
    ownNotifications(call).forEach((notification) => (notification.read_at ??= call.now))
  },
})
