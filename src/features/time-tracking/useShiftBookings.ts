import { queries } from '@/api'
import type { QueryParams } from '@/api/client/params'
import { together } from '@/api/helpers/together'
import type { Timesheet } from '@/api/timesheets'
import { openShifts, shiftOfSheet, type Kept } from './shifts'

/** All that the talent has recorded: it tells which shifts are left. */
const useSheets = (talent_id: number | undefined, enabled = true) =>
  queries.timesheets.useFetchTalentTimesheets(
    { queryParams: { inclusions: ['time_sheet_breaks'], filter: { talent_id }, showAll: true } },
    { enabled: enabled && Boolean(talent_id) },
  )

type Options = { enabled: boolean; kept?: Kept }

/** Those of the talent's shifts that have no time sheet yet. */
export function useShiftBookings(talentId: number | undefined, filter: QueryParams, { enabled, kept }: Options) {
  const bookings = queries.shifts.useFetchShiftManagers(
    {
      queryParams: {
        sortBy: 'start_date',
        inclusions: ['booking_breaks', 'service', 'assigned_booking_talents.talent', 'timeslots'],
        filter,
        showAll: true,
      },
    },
    { enabled },
  )
  const sheets = useSheets(talentId, enabled)
  return {
    // None until both lists are there: what has a time sheet must not be chosen.
    shifts: bookings.data && sheets.data ? openShifts(bookings.data.list, sheets.data.list, talentId, kept) : [],
    query: together(bookings, sheets),
  }
}

/** The shift that a time sheet is about. Sheets come with their booking, but without its shifts: it is read. */
export function useRecordedShift(sheet: Timesheet | null | undefined) {
  const details = queries.bookings.useFetchBookingItem({ id: sheet?.booking_id })
  const sheets = useSheets(sheet?.talent_id)
  const booking = details.data?.booking
  const shift = sheet && booking && sheets.data && shiftOfSheet(sheet, booking, sheets.data.list)
  return { shifts: shift ? [shift] : [], query: together(details, sheets) }
}
