// Several people change one record: what one of them has changed is laid over what the others have saved since.
import { isEqual } from './isEqual'
import { keyOfRecord } from './newIds'

/** Groups of fields that say something only together, such as an amount and its unit. */
export type Together = readonly (readonly string[])[]

type Fields = Record<string, unknown>

const isPlain = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype

/**
 * `latest`, with what somebody has changed from `before` to `after`. Of a list, what either has added stays, and what
 * either has taken out is gone; its records are known by their ids.
 */
export function laidOver<Value>(latest: Value, before: Value, after: Value, together: Together = []): Value {
  if (isEqual(before, after)) return latest
  if (isEqual(before, latest)) return after
  const all = [latest, before, after]
  if (all.every(Array.isArray))
    return listOver(latest as unknown[], before as unknown[], after as unknown[], together) as Value
  if (all.every(isPlain)) return fieldsOver(latest as Fields, before as Fields, after as Fields, together) as Value
  return after
}

function fieldsOver(latest: Fields, before: Fields, after: Fields, together: Together): Fields {
  const isChanged = (field: string) => !isEqual(before[field], after[field])
  const whole = together.filter((group) => group.some(isChanged)).flat()
  const fields = Object.keys({ ...latest, ...after }).map((field) => [
    field,
    whole.includes(field) ? after[field] : laidOver(latest[field], before[field], after[field], together),
  ])
  return Object.fromEntries(fields.filter(([field, value]) => value !== undefined || String(field) in after))
}

function listOver(latest: unknown[], before: unknown[], after: unknown[], together: Together) {
  const kept = latest.flatMap((entry) => {
    const [known, changed] = [before, after].map((list) => list.find((other) => isSame(other, entry)))
    // What both have added is one.
    if (known === undefined)
      return [isPlain(entry) && isPlain(changed) ? { ...entry, ...changed, id: entry.id } : entry]
    return changed === undefined ? [] : [laidOver(entry, known, changed, together)]
  })
  const isNew = (entry: unknown) => ![...before, ...latest].some((other) => isSame(other, entry))
  return [...kept, ...after.filter(isNew)]
}

const idOf = (entry: unknown) => (isPlain(entry) && entry.id ? keyOfRecord(entry as { id: number | string }) : entry)

const isSame = (one: unknown, other: unknown) => isEqual(idOf(one), idOf(other))
