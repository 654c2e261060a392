// Asks talents and suppliers to take a booking, again if need be, and takes their no for an answer.
import type { Database } from '../frame/database'
import type { Booking, InternalBatch } from '../records/bookings'
import type { User } from '../records/people'
import { callOffInterviews } from './interviews'
import { askedTalents, reachMarket } from './requests'

export type Sender = Pick<User, 'id' | 'name'>
export const sendingBy = (db: Database, { id, name }: Sender) => db.part({ user_id: id, user_name: name })

export const askedTalent = (db: Database, talent_id: number, sender: Sender) =>
  db.part({ talent_id, declined_at: null, sending_history: [sendingBy(db, sender)] })

/** Asks these talents at once, on behalf of a department; whoever is asked already hears nothing new. */
export function askTalents(db: Database, booking: Booking, talentIds: number[], departmentId: number, sender: Sender) {
  const newcomers = [...new Set(talentIds)].filter((id) => !askedTalents(booking).includes(id))
  if (!newcomers.length) return
  const { now } = db
  booking.internal_batches.push(
    db.part({
      recipient_pool_type: null,
      department_id: departmentId,
      will_send_at: now,
      sent_at: now,
      entries: newcomers.map((id) => askedTalent(db, id, sender)),
    }),
  )
  reachMarket(db, booking, newcomers, departmentId)
}

const sentEntries = (booking: Booking, isTheirs: (batch: InternalBatch) => boolean) =>
  booking.internal_batches.filter((batch) => batch.sent_at && isTheirs(batch)).flatMap(({ entries }) => entries)

/** The talent's request is gone, and with it what they had begun to write. */
export function declineAsTalent(db: Database, booking: Booking, talentId: number) {
  for (const entry of sentEntries(booking, () => true)) {
    if (entry.talent_id === talentId) entry.declined_at ??= db.now
  }
  db.proposals
    .where((each) => each.is_draft && each.booking_id === booking.id && each.talent_id === talentId)
    .forEach(({ id }) => db.proposals.remove(id))
}

/** The supplier's request is gone, and so are those that it passed on to its talents, and what these offered. */
export function declineAsSupplier(db: Database, booking: Booking, supplierId: number) {
  for (const batch of booking.external_batches) {
    if (batch.sent_at && batch.department_id === supplierId) batch.declined_at ??= db.now
  }
  sentEntries(booking, ({ department_id }) => department_id === supplierId).forEach(({ talent_id }) =>
    declineAsTalent(db, booking, talent_id),
  )
  db.proposals
    .where((each) => each.booking_id === booking.id && each.department_id === supplierId && !each.accepted_at)
    .forEach((proposal) => {
      proposal.withdrawn_at ??= db.now
      callOffInterviews(db, booking, proposal.talent_id)
    })
}

type Resending = {
  sender: Sender
  /** Both lists empty: everybody who has not declined. */
  talents: number[]
  suppliers: number[]
  mayAsk: (talentId: number) => boolean
}

/** Sends requests again, or those that wait for their time at once. */
export function sendAgain(db: Database, booking: Booking, { sender, talents, suppliers, mayAsk }: Resending) {
  const { now } = db
  const isForAll = !talents.length && !suppliers.length
  const isWanted = (ids: number[], id: number, declinedAt: string | null) => (isForAll ? !declinedAt : ids.includes(id))

  for (const batch of booking.external_batches) {
    if (!isWanted(suppliers, batch.department_id, batch.declined_at)) continue
    Object.assign(batch, { sent_at: now, declined_at: null })
    batch.sending_history.push(sendingBy(db, sender))
  }
  for (const batch of [...booking.internal_batches]) {
    const wanted = batch.entries.filter(
      ({ talent_id, declined_at }) => isWanted(talents, talent_id, declined_at) && mayAsk(talent_id),
    )
    if (!wanted.length) continue
    for (const entry of wanted) {
      entry.declined_at = null
      entry.sending_history.push(sendingBy(db, sender))
    }
    reachMarket(
      db,
      booking,
      wanted.map(({ talent_id }) => talent_id),
      batch.department_id,
    )
    if (batch.sent_at || wanted.length === batch.entries.length) {
      batch.sent_at = now
      continue
    }
    // The others of the batch go on waiting for its time.
    batch.entries = batch.entries.filter((entry) => !wanted.includes(entry))
    booking.internal_batches.push({ ...batch, ...db.part({ will_send_at: now, sent_at: now, entries: wanted }) })
  }
}
