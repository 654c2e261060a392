// To whom a booking has gone or will go. It goes out in batches, each at its own time.
import type { ExternalBatch, InternalBatch } from '@/api/bookingRequests'
import type { AssignedTalent } from '@/api/bookings'
import { format } from '@/api/helpers/time'
import { t } from '@/i18n'
import { assignmentsOf, isSameId, type GivenBooking } from '../rules'

type Batch = InternalBatch | ExternalBatch

/** "" as long as there is no time. */
const asDate = (time: string | null) => format(time, 'MMM DD, YYYY')
const asTime = (time: string | null) => format(time, 'HH:mm')

const timesOf = ({ will_send_at, sent_at }: Batch) => ({
  will_send_at,
  scheduled_at_date: asDate(will_send_at),
  scheduled_at_time: asTime(will_send_at),
  sent_at_date: asDate(sent_at),
  sent_at_time: asTime(sent_at),
})

/** Who has the booking, through whom: some rows are about one of them. */
type Assigned = { all: readonly AssignedTalent[]; translate: typeof t }

function assignmentOf({ all, translate }: Assigned, isTheirs: (assignment: AssignedTalent) => boolean) {
  const own = all.find(isTheirs)
  const { talent, created_by } = own ?? all[0] ?? {}
  const isOwnChoice = isSameId(created_by?.id, talent?.id)
  const text = isOwnChoice ? 'brv_label_assigned_by_name_himself' : 'brv_booking_assigned_by_name'
  return { assigned_talent: Boolean(own), assigned_by: translate(text, { name: created_by?.name || talent?.name }) }
}

const toTalents = (batch: InternalBatch, assigned: Assigned) =>
  (batch.entries ?? []).flatMap(({ talent, declined_at, sending_history, sendable, non_sendable_reasons = [] }) =>
    // Accounts can be gone.
    talent
      ? {
          ...timesOf(batch),
          ...assignmentOf(assigned, (each) => isSameId(talent.id, each.talent?.id)),
          type: 'internal_pool' as const,
          pool: assigned.translate(batch.recipient_pool_type ? 'brv_label_recipient_pool' : 'brv_label_talent'),
          provider_id: talent.id,
          provider_name: talent.name,
          declined_at,
          sending_history: sending_history?.at(-1),
          is_available: sendable,
          unavailability_reasons: non_sendable_reasons,
        }
      : [],
  )

const toSupplier = (batch: ExternalBatch, assigned: Assigned) => ({
  ...timesOf(batch),
  ...assignmentOf(assigned, (each) => isSameId(batch.department?.id, each.external_department?.id)),
  type: 'external_pool' as const,
  pool: assigned.translate(batch.is_from_marketplace ? 'brv_label_marketplace' : 'brv_label_supplier'),
  provider_id: batch.department?.id,
  provider_name: batch.department?.name,
  declined_at: batch.declined_at,
  sending_history: batch.sending_history?.at(-1),
  is_available: true,
  unavailability_reasons: [],
})

/** One talent or supplier. `assigned_talent`: they have the booking, `assigned_by` says through whom. */
export type BatchRow = ReturnType<typeof toTalents>[number] | ReturnType<typeof toSupplier>

type Order = Pick<BatchRow, 'pool' | 'will_send_at'>

/** Pools from Z to A; within one the earliest first, and last what has no time yet. */
function inOrder(one: Order, other: Order) {
  if (one.pool !== other.pool) return one.pool < other.pool ? 1 : -1
  if (one.will_send_at === other.will_send_at) return 0
  if (!one.will_send_at || !other.will_send_at) return one.will_send_at ? -1 : 1
  return one.will_send_at < other.will_send_at ? -1 : 1
}

/** The rows of a booking. Components pass the `t` of `useT`. */
export function parseBatches(booking: GivenBooking, translate = t): BatchRow[] {
  const all = assignmentsOf(booking)
  const talents = (booking?.internal_batches ?? []).flatMap((batch) => toTalents(batch, { all, translate }))
  // Somebody of the booking's own pools who has it came through no supplier.
  const isAsked = ({ talent }: AssignedTalent) => talents.some(({ provider_id }) => isSameId(provider_id, talent?.id))
  const sent = all.filter((each) => !isAsked(each))
  const suppliers = (booking?.external_batches ?? []).map((batch) => toSupplier(batch, { all: sent, translate }))
  return [...talents, ...suppliers].sort(inOrder)
}

/** Refusals are kept under it: a talent and a supplier may have the same number. */
export const recipientKey = ({ type, provider_id }: Pick<BatchRow, 'type' | 'provider_id'>) => `${type} ${provider_id}`

export type SendOption = 'send_normal' | 'send_intense'

/** What sends a booking's request again: to one row, or to everybody. */
export function resendBody(id: number, option: SendOption, row?: Pick<BatchRow, 'type' | 'provider_id'>) {
  const isIntense = option === 'send_intense'
  return {
    id,
    sending_intensity: isIntense ? ('intense' as const) : ('normal' as const),
    override_dnd: isIntense,
    ...(row ? { [row.type === 'internal_pool' ? 'talents' : 'suppliers']: [row.provider_id] } : EVERYBODY),
    ...(isIntense && { include_unavailable: true }),
  }
}

const EVERYBODY = { suppliers: [], talents: [] }

type Sent = { suppliers?: number[]; talents?: number[] }

export const isToAll = ({ suppliers = [], talents = [] }: Sent) => !suppliers.length && !talents.length

export const isAbout = (sent: Sent, { type, provider_id }: Pick<BatchRow, 'type' | 'provider_id'>) =>
  Boolean(provider_id && (type === 'internal_pool' ? sent.talents : sent.suppliers)?.includes(provider_id))
