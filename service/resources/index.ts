// Every endpoint of the service, by resource.
//
// To add one: write `resources/<name>.ts` that exports a table, and name it below.
// - A plain resource is described once (`resource(..)`, see `location-managers.ts`) and gets list, item, create,
//   update and delete. Anything else is a line of `endpoints({ 'GET things/:id': (call) => data })`.
// - What a handler returns is the answer's `data`; nothing returned means "ok". Refuse with `throw refuse(field, text)`.
// - `call` knows the caller, their rights, filters and the body; `list(..)` pages, `whole(..)`/`changes(..)` read bodies.
// - Records are stored with ids (`records/`), and put together by their presenter as they leave (`present/`). What they
//   relate to is listed there, and sent where a request names it (`frame/relations.ts`).
import { gather } from '../frame/endpoints'
import { account, openAccount } from './account'
import { bookingEndings } from './booking-endings'
import { bookingForm } from './booking-form'
import { bookingReplies } from './booking-replies'
import { bookingShortcuts } from './booking-shortcuts'
import { bookings } from './bookings'
import { changeRequests } from './change-requests'
import { chat } from './chat'
import { checkIn } from './check-in'
import { confirmation } from './confirmation'
import { files } from './files'
import { interviews } from './interviews'
import { leave } from './leave'
import { leaveCalendar } from './leave-calendar'
import { leaveReviews } from './leave-reviews'
import { leaveSettings } from './leave-settings'
import { leaveTypes } from './leave-types'
import { locationManagers } from './location-managers'
import { notifications } from './notifications'
import { olderShifts } from './older-shifts'
import { organisation } from './organisation'
import { proposals } from './proposals'
import { services } from './services'
import { sickLeaveBookings } from './sick-leave-bookings'
import { talentCare } from './talent-care'
import { talents } from './talents'
import { timeSheetExports } from './time-sheet-exports'
import { timeSheets } from './time-sheets'
import { unavailableTimes } from './unavailable-times'
import { workSettings } from './work-settings'

/** Served without a token. */
export const openEndpoints = openAccount

export const signedInEndpoints = gather([
  account,
  bookings,
  bookingEndings,
  bookingForm,
  bookingReplies,
  bookingShortcuts,
  changeRequests,
  chat,
  checkIn,
  confirmation,
  files,
  interviews,
  leave,
  leaveCalendar,
  leaveReviews,
  leaveSettings,
  leaveTypes,
  locationManagers,
  notifications,
  olderShifts,
  organisation,
  proposals,
  services,
  sickLeaveBookings,
  talentCare,
  talents,
  timeSheetExports,
  timeSheets,
  unavailableTimes,
  workSettings,
])
