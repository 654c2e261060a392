// How many days a request for leave has, and which: the same ones that are taken off its talent's quota.
import { LEAVE_STATUS } from '../constants/leavesType'
import type { HolidayRequest } from '../holidays'
import { countDaysOfLeave, dayOf, daysOfLeave, difference } from './time'

type Asked = Pick<HolidayRequest, 'request_from_date' | 'request_to_date' | 'date_statuses'>

/**
 * All days of a request, with what the server says of each. They end with the last one that it lists: a part that was
 * decided by itself may reach into the next morning. What the server doesn't know yet has a day for each begun 24 hours.
 */
export function daysOfRequest({ request_from_date: from, request_to_date: to, date_statuses }: Asked) {
  const listed = new Map(date_statuses?.map((day) => [dayOf(day.start_date), day]))
  const last = [...listed.keys()].sort().at(-1)
  const count = last ? difference(dayOf(from), last, 'days') + 1 : countDaysOfLeave(from, to)
  return daysOfLeave(from, to, count).map(({ start, end }) => {
    const { id = 0, status, reason } = listed.get(dayOf(start)) ?? {}
    return { id, status, reason, start, end }
  })
}

/** Those on which the talent is away, or will be once they are approved. */
export const daysAway = (request: Asked) =>
  daysOfRequest(request).filter(({ status }) => status !== LEAVE_STATUS.REJECTED && status !== LEAVE_STATUS.CANCELLED)
