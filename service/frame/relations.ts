// What a record relates to is sent to requests that name it, "include=service,department.company", and is put together
// only then. A presenter lists it as functions: `{ ...record, ...related({ service: () => serviceOf(db, id) }) }`.

/** What a request names, each relation with those below it. */
type Named = { [relation: string]: Named }

/** Requests that name nothing get what a record usually brings; answers to changes bring everything. */
export type Asked = Named | 'nothing' | 'all'

/** When a relation is sent: whatever is asked, where a request names it or nothing at all, only where it is named. */
type Custom = 'always' | 'usually' | 'named'

class Relation<Value = unknown> {
  constructor(
    readonly present: () => Value,
    private custom: Custom,
    /** The name that asks for it. */
    private name: string,
  ) {}

  /** What is asked for below it; undefined where it isn't sent. */
  below(asked: Asked): Asked | undefined {
    if (asked === 'all' || this.custom === 'always') return asked
    if (asked === 'nothing') return this.custom === 'usually' ? asked : undefined
    return asked[this.name]
  }

  toJSON() {
    throw new Error(`"${this.name}" stands where no request can name it.`)
  }
}

type Presenters<Values> = { [Name in keyof Values]: () => Values[Name] }

const list = <Values extends object>(presenters: Presenters<Values>, custom: Custom, as?: string) =>
  Object.fromEntries(
    Object.entries<() => unknown>(presenters).map(([name, present]) => [
      name,
      new Relation(present, custom, as ?? name),
    ]),
  ) as { [Name in keyof Values]: Relation<Values[Name]> }

export const related = <Values extends object>(presenters: Presenters<Values>) => list(presenters, 'usually')

/** For what comes only where it is named. Several members may share a name. */
export const onlyNamed = <Values extends object>(presenters: Presenters<Values>, name?: string) =>
  list(presenters, 'named', name)

/** For records inside of others that are no relations, but a part of them. */
export const partsOf = <Values extends object>(presenters: Presenters<Values>) => list(presenters, 'always')

/** Without a prototype: whoever names "__proto__" changes nothing. */
const noNames = (): Named => Object.create(null)

const snakeCase = (name: string) => name.replace(/[A-Z]/g, (letter) => `_${letter.toLowerCase()}`)

/** "include" and "include[]", once or several times; "confirmationFill" is "confirmation_fill". */
export function askedBy(query: URLSearchParams): Asked {
  const values = [...query].flatMap(([name, value]) => (/^include(\[\d*\])?$/.test(name) ? value.split(/[\s,]+/) : []))
  const paths = values.filter(Boolean).map((path) => snakeCase(path).split('.'))
  if (!paths.length) return 'nothing'
  const named = noNames()
  for (const path of paths) path.reduce((above, name) => (above[name] ??= noNames()), named)
  return named
}

type Members = Record<string, unknown>
const isObject = (value: unknown): value is Members => typeof value === 'object' && value !== null

/** A record inside of another one must be listed by its presenter: else it would be sent to those who don't ask. */
function requireListed(record: Members, name: string) {
  const inside = record[name]
  const first: unknown = Array.isArray(inside) ? inside[0] : inside
  if ('created_at' in record && isObject(first) && 'id' in first) throw new Error(`"${name}" is no listed relation.`)
}

/** The value with those relations alone that are asked for. */
export function withRelations(value: unknown, asked: Asked): unknown {
  if (Array.isArray(value)) return value.map((each) => withRelations(each, asked))
  if (!isObject(value)) return value
  const members = Object.entries(value).flatMap(([name, member]) => {
    if (member instanceof Relation) {
      const below = member.below(asked)
      return below ? [[name, withRelations(member.present(), below)]] : []
    }
    requireListed(value, name)
    return [[name, withRelations(member, asked)]]
  })
  return Object.fromEntries(members)
}
