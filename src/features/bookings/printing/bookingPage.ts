// A booking as a page of HTML, for paper.
import type { Booking } from '@/api/bookings'
import { dayOf } from '@/api/helpers/time'
import type { Translate } from '@/i18n/translator'
import { theme } from '@/ui'
import { withWholeSpan } from '../rules'

export type PrintedBooking = {
  /** The status key: "completed". */
  status: string
  /**
   * This ID and the service below are what is printed, not those inside `booking`.
   */
  id: number
  service?: { name: string } | null
  booking: Booking
}

type Row = { label: string; value: string | number; isShaded?: boolean }

const NOTHING = '---'
const STARS = 5
/** Of a booking that its customer hasn't rated. */
const USUAL_RATING = 3

/**
 * One pass over the text, so the "&" of an entity just written isn't escaped again: "<" becomes
 * "&#60;". Quotes are covered too.
 */
const escape = (text: string | number) => String(text).replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`)

const day = (time: string | null | undefined) => dayOf(time) || NOTHING

function stars({ feedbacks, customer_id }: Booking) {
  // Feedback from the other side is skipped. `??` keeps a rating of 0, which `||` would turn into
  // the usual one.
  const rating = feedbacks?.find(({ review_from_id }) => review_from_id === customer_id)?.rating ?? USUAL_RATING
  // Rounded and held between 0 and 5, as `repeat` throws on a negative count: 3.6 fills four stars
  // and 7 fills five.
  const filled = Math.min(Math.max(Math.round(rating), 0), STARS)
  return '★'.repeat(filled) + '☆'.repeat(STARS - filled)
}

function recipients({ notification_types }: Booking, kind: string) {
  const reached = notification_types?.filter(({ type }) => type === kind).map(({ recipient }) => recipient)
  // No list and an empty one both end as "---", because joining nothing gives an empty string.
  return reached?.join(', ') || NOTHING
}

/**
 * Label and value are escaped here, so rows take raw text; markup put into a value would be
 * printed as text.
 */
const row = ({ label, value, isShaded }: Row) =>
  `<tr${isShaded ? ' class="shaded"' : ''}><td>${escape(label)}</td><td>${escape(value)}</td></tr>`

const table = (rows: Row[]) => `<table>${rows.map(row).join('')}</table>`

const { lighter } = theme.colors.text

/**
 * Printing commonly drops backgrounds, hence `print-color-adjust`: without it the shaded rows and
 * the rule could vanish. `overflow-wrap` lets a long address break inside its cell instead of
 * widening it.
 */
const STYLE = `
  body { font: 14px/1.4 system-ui, -apple-system, "Segoe UI", Roboto, sans-serif; print-color-adjust: exact; -webkit-print-color-adjust: exact; }
  table { width: 500px; margin: 0 auto; border: 1px solid ${lighter}; border-collapse: collapse; }
  td { padding: 8px; overflow-wrap: anywhere; }
  td:first-child { width: 200px; }
  .shaded { background: ${lighter}; }
  hr { height: 1px; margin: 24px 0; border: 0; background: ${lighter}; }
`

/** Everything in it passes through `escape`. */
export function bookingPage({ status, id, service, booking }: PrintedBooking, t: Translate) {
  // A series gets its first and last day here; another booking keeps its own dates.
  const { start_date, end_date } = withWholeSpan(booking)
  const facts = table([
    { label: t('brv_label_status'), value: status || NOTHING },
    { label: t('brv_label_booking_id'), value: id, isShaded: true },
    { label: t('brv_label_service'), value: service?.name || NOTHING },
    { label: t('brv_label_booking_date'), value: day(booking.created_at), isShaded: true },
    { label: t('brv_label_start_date'), value: day(start_date) },
    { label: t('brv_label_end_date'), value: day(end_date), isShaded: true },
  ])
  const contacts = table([
    { label: t('brv_label_rating'), value: stars(booking) },
    { label: t('brv_label_phone'), value: recipients(booking, 'sms') },
    { label: t('brv_label_email'), value: recipients(booking, 'email'), isShaded: true },
  ])
  // The title doesn't go through `row`, so it needs an escape of its own.
  const title = escape(`${t('brv_label_booking_id')} ${id}`)
  return `<!doctype html><html><head><meta charset="utf-8"><title>${title}</title><style>${STYLE}</style></head><body>${facts}<hr>${contacts}</body></html>`
}
