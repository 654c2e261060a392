import { queries } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import { RequestsList, type LeavesTabProps } from './RequestsList'

/** Requests that wait for an answer, and leave that isn't over. */
export const PendingLeaves = (props: LeavesTabProps) => (
  <RequestsList {...props} tab="active" query={queries.holidays.useFetchHolidayRequests(READ_OFTEN)} />
)
