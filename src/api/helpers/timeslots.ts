import { toDate, type Time } from './time'

/**
 * Groups slots into runs without overlaps: each takes, in the list's order, whatever begins after its last slot has
 * ended; the next run begins with the first slot left over. `first`, one of the slots, heads the first run.
 */
export function sortTimeslots<Slot extends { start: Time; end: Time }>(
  first: Slot | undefined,
  slots: readonly Slot[],
) {
  const timed = slots.map((slot) => ({ slot, start: toDate(slot.start), end: toDate(slot.end) }))
  // Slots are told apart by their place in the list, so two equal ones both stay.
  const head = timed.find(({ slot }) => slot === first) ?? timed[0]
  let left = head ? [head, ...timed.filter((entry) => entry !== head)] : []
  const sorted: Slot[] = []
  while (left.length) {
    const run: typeof timed = []
    const others: typeof timed = []
    for (const entry of left) {
      const last = run.at(-1)
      const fits = !last || entry.start > last.end
      ;(fits ? run : others).push(entry)
    }
    sorted.push(...run.map(({ slot }) => slot))
    left = others
  }
  return sorted
}
