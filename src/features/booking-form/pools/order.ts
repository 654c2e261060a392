// Orders that the user makes by dragging. They are lists of ids; what a list doesn't name comes after those it names.
import type { PoolId } from '../form'

type WithId = { id: PoolId }

/** Puts the items into the order of the ids. */
export function arrange<Item extends WithId>(items: readonly Item[], ids: readonly PoolId[]): Item[] {
  const places = new Map(ids.map((id, index) => [String(id), index]))
  const placeOf = ({ id }: Item) => places.get(String(id)) ?? ids.length
  return [...items].sort((one, other) => placeOf(one) - placeOf(other))
}

/** The ids of both lists, each once. */
export function join<Id extends PoolId>(ids: readonly Id[], others: readonly Id[]): Id[] {
  const known = new Set(ids.map(String))
  return [...ids, ...others.filter((id) => !known.has(String(id)))]
}

/** Gives those that were moved their new order among themselves; all others keep their places. */
export function moveAmong<Id extends PoolId>(ids: readonly Id[], moved: readonly Id[]): Id[] {
  const isMoved = new Set(moved.map(String))
  const next = moved.values()
  return join(ids, moved).map((id) => (isMoved.has(String(id)) ? (next.next().value ?? id) : id))
}
