// A resource described once gets its list, item, create, update and delete.
import type { Row } from '../records/people'
import { refusals } from './answers'
import { changes, whole, type Field, type Fields } from './body'
import type { Call } from './call'
import type { Database, New, Table } from './database'
import type { Endpoints } from './endpoints'
import { list, type ListOptions } from './lists'

type Action = 'list' | 'item' | 'create' | 'update' | 'delete'

export type Resource<Item extends Row, Shape extends Fields> = {
  /** "location-managers" */
  path: string
  /** "location_manager": the member of an answer's `data`. */
  name: string
  /** Only these; else all five. */
  only?: Action[]
  table: (db: Database) => Table<Item>
  present: (db: Database, record: Item) => unknown
  /** The fields taken from a body. */
  fields: Shape & { [Name in keyof Shape]: Name extends keyof Item ? Field<Item[Name]> : never }
  /** May this record stand in the caller's list? */
  reads: (call: Call, record: Item) => boolean
  /** May others open it by its id, colleagues for instance? */
  opens?: (call: Call, record: Item) => boolean
  /** Throws when the caller may not write the record, as it is or as it would become. */
  writes: (call: Call, record: Item | New<Item>) => void
  /** What a new record has beside the fields of the body. */
  rest: (call: Call) => Omit<Item, keyof Row | keyof Shape>
  /** Throws when the record would make no sense. */
  check?: (record: New<Item>, call: Call) => void
} & Omit<ListOptions<Item>, 'present'>

export function resource<Item extends Row, Shape extends Fields>(about: Resource<Item, Shape>): Endpoints {
  const { path, name, table, present, fields, only = ['list', 'item', 'create', 'update', 'delete'] } = about
  const single = (call: Call, record: Item) => ({ [name]: present(call.db, record) })
  const recordOf = (call: Call) => table(call.db).get(Number(call.params.id))

  const all: { [Each in Action]: Endpoints } = {
    list: {
      [`GET ${path}`]: (call) => {
        const readable = table(call.db).where((record) => about.reads(call, record))
        return list(call, `${name}s`, readable, { ...about, present: (record) => present(call.db, record) })
      },
    },
    item: {
      [`GET ${path}/:id`]: (call) => {
        const record = recordOf(call)
        if (!about.reads(call, record) && !about.opens?.(call, record)) throw refusals.forbidden()
        return single(call, record)
      },
    },
    create: {
      [`POST ${path}`]: (call) => {
        const record = { ...whole(call.body, fields), ...about.rest(call) } as unknown as New<Item>
        about.writes(call, record)
        about.check?.(record, call)
        return single(call, table(call.db).add(record))
      },
    },
    update: {
      [`PUT ${path}/:id`]: (call) => {
        const record = recordOf(call)
        about.writes(call, record)
        const changed = { ...record, ...changes(call.body, fields) }
        about.writes(call, changed)
        about.check?.(changed, call)
        return single(call, Object.assign(record, changed))
      },
    },
    delete: {
      [`DELETE ${path}/:id`]: (call) => {
        const record = recordOf(call)
        about.writes(call, record)
        table(call.db).remove(record.id)
      },
    },
  }
  return Object.assign({}, ...only.map((action) => all[action]))
}
