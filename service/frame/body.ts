// Reads request bodies: a table of fields says what is taken, everything else is ignored.
import { refuse } from './answers'
import { dayOf, readStamp, type Day, type Stamp } from './time'

export type Field<Value> = {
  parse: (value: unknown, name: string) => Value
  /** The value of a new record where the field was not sent. */
  empty: Value
  /** Does null empty the field? Else it counts as not sent. */
  nullable?: boolean
}
export type Fields = Record<string, Field<unknown>>
export type ValuesOf<Shape extends Fields> = { [Name in keyof Shape]: Shape[Name]['empty'] }

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const text: Field<string> = {
  parse: (value, name) => {
    if (typeof value === 'object') throw refuse(name, 'This must be a text.')
    return String(value)
  },
  empty: '',
  nullable: true,
}

/** Numbers may come as texts. */
export const number: Field<number> = {
  parse: (value, name) => {
    const parsed = typeof value === 'string' && value.trim() === '' ? NaN : Number(value)
    if (!Number.isFinite(parsed)) throw refuse(name, 'This must be a number.')
    return parsed
  },
  empty: 0,
}

export const flag: Field<boolean> = {
  parse: (value) => value === true || value === 1 || value === '1' || value === 'true',
  empty: false,
}

export const stamp: Field<Stamp> = {
  parse: (value, name) => {
    const parsed = readStamp(value)
    if (!parsed) throw refuse(name, 'This is not a date.')
    return parsed
  },
  empty: '',
}

export const day: Field<Day> = { ...stamp, parse: (value, name) => dayOf(stamp.parse(value, name)) }

/** May be null; an empty text counts as null. */
export const optional = <Value>(field: Field<Value>): Field<Value | null> => ({
  parse: (value, name) => (value === '' ? null : field.parse(value, name)),
  empty: null,
  nullable: true,
})

export const oneOf = <const Value extends string | number>(...allowed: [Value, ...Value[]]): Field<Value> => ({
  parse: (value, name) => {
    const found = allowed.find((one) => String(one) === String(value))
    if (found === undefined) throw refuse(name, `This must be one of: ${allowed.join(', ')}.`)
    return found
  },
  empty: allowed[0],
})

export const listOf = <Value>(field: Field<Value>): Field<Value[]> => ({
  parse: (value, name) => {
    if (!Array.isArray(value)) throw refuse(name, 'This must be a list.')
    return value.map((item, index) => field.parse(item, `${name}.${index}`))
  },
  empty: [],
  nullable: true,
})

/** A record inside the body: always whole, missing fields are empty. */
export const record = <Shape extends Fields>(shape: Shape): Field<ValuesOf<Shape>> => ({
  parse: (value, name) => whole(value, shape, `${name}.`),
  empty: whole({}, shape),
})

/** Kept as it comes. */
export const anything: Field<unknown> = { parse: (value) => value, empty: null, nullable: true }
export const anyRecord: Field<Record<string, unknown>> = {
  parse: (value) => (isObject(value) ? value : {}),
  empty: {},
  nullable: true,
}

/** The fields that were sent: what is absent keeps its value. */
export function changes<Shape extends Fields>(body: unknown, shape: Shape, path = ''): Partial<ValuesOf<Shape>> {
  const sent = isObject(body) ? body : {}
  const entries = Object.entries(shape).flatMap(([name, field]) => {
    const value = sent[name]
    if (value === undefined || (value === null && !field.nullable)) return []
    return [[name, value === null ? field.empty : field.parse(value, path + name)]]
  })
  return Object.fromEntries(entries)
}

/** Every field: what was not sent is empty. */
export function whole<Shape extends Fields>(body: unknown, shape: Shape, path = ''): ValuesOf<Shape> {
  const empty = Object.fromEntries(Object.entries(shape).map(([name, field]) => [name, structuredClone(field.empty)]))
  return { ...empty, ...changes(body, shape, path) } as ValuesOf<Shape>
}

/** Refuses a body in which one of these is missing or empty. */
export function need<Values extends object>(values: Values, ...names: (keyof Values & string)[]) {
  const missing = names.find((name) => values[name] === undefined || values[name] === null || values[name] === '')
  if (missing) throw refuse(missing, `The ${missing.replace(/_id$/, '').replaceAll('_', ' ')} is missing.`)
}
