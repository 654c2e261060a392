// Lists: filters, search, order and page work on the stored records; only the page is put together for the answer.
import type { Row } from '../records/people'
import { answer } from './answers'
import type { Call } from './call'
import { dayOf, readStamp, type Stamp } from './time'

type Value = string | number | boolean | null | undefined
/** Does the record stay, given the values of the filter? */
export type FilterRule<Item> = (record: Item, values: string[], call: Call) => boolean

export type ListOptions<Item extends Row> = {
  filters?: { [name: string]: FilterRule<Item> }
  /** The texts that `q` looks through; else the `name`. */
  search?: (record: Item) => Value[]
  /** Orders that are no plain field; a "-" before the name turns them round. */
  sorts?: { [name: string]: (record: Item) => Value }
  /** The order where the caller names none; else by id. */
  sort?: string
  present: (record: Item) => unknown
}

const asText = (value: unknown) => (typeof value === 'boolean' ? String(Number(value)) : String(value))
const BOOLEANS: { [value: string]: string } = { true: '1', false: '0' }

/** Filters that compare a plain field: `...same('service_id', 'status_id')`. */
export const same = <Name extends string>(...names: Name[]) =>
  Object.fromEntries(
    names.map((name) => [
      name,
      (record: { [Field in Name]?: unknown }, values: string[]) => {
        const value = asText(record[name])
        return values.some((wanted) => wanted === value || BOOLEANS[wanted] === value)
      },
    ]),
  ) as unknown as { [Field in Name]: FilterRule<{ [Other in Name]?: unknown }> }

/** What a filter says that knows only yes and no. */
export const isTrue = ([value = '']: string[]) => value === '1' || value === 'true'

/** A span as filters send it; a bare day as its end counts whole. Without a usable date the span is open. */
export function spanOf([from, to]: string[]): [Stamp, Stamp] {
  const end = to ? readStamp(to) : null
  const isBareDay = Boolean(to) && !/\d:\d/.test(to ?? '')
  return [(from && readStamp(from)) || '', end ? (isBareDay ? `${dayOf(end)} 23:59:59` : end) : '9999']
}

type DateOf<Item> = (record: Item) => Stamp | null

/** A filter "FROM,TO": keeps what touches the span. */
export const touching =
  <Item>(start: DateOf<Item>, end = start): FilterRule<Item> =>
  (record, values) => {
    const [from, to] = spanOf(values)
    const [first, last] = [start(record) ?? '', end(record) ?? '']
    return first <= to && (last > from || first >= from)
  }

/** The three filters by date that most lists know. */
export const dateFilters = <Item>(start: DateOf<Item>, end = start) => ({
  between_dates: touching(start, end),
  after_date: touching(start, end),
  before_date: ((record, [to = ''], call) => touching(start, end)(record, ['', to], call)) as FilterRule<Item>,
})

type SortKey = string | number
const sortKey = (value: Value): SortKey => (typeof value === 'number' ? value : String(value ?? '').toLowerCase())

function compare(one: SortKey, other: SortKey) {
  if (typeof one === 'number' && typeof other === 'number') return one - other
  return String(one) < String(other) ? -1 : Number(String(one) > String(other))
}

function sorted<Item extends Row>(records: Item[], order: string, sorts: ListOptions<Item>['sorts'] = {}) {
  const name = order.replace(/^-/, '')
  const direction = order.startsWith('-') ? -1 : 1
  const valueOf = Object.hasOwn(sorts, name)
    ? sorts[name]
    : (record: Item) => (Object.hasOwn(record, name) ? (record[name as keyof Item] as Value) : undefined)
  return records
    .map((record) => ({ record, value: sortKey(valueOf?.(record)) }))
    .sort((one, other) => direction * compare(one.value, other.value) || one.record.id - other.record.id)
    .map(({ record }) => record)
}

/** What the caller's filters, search and order leave of these records. */
export function select<Item extends Row>(call: Call, records: Item[], options: Omit<ListOptions<Item>, 'present'>) {
  const rules = Object.entries(options.filters ?? {}).flatMap(([name, rule]) => {
    const values = call.filter(name)
    return values ? [(record: Item) => rule(record, values, call)] : []
  })
  const wanted = call.query.get('q')?.trim().toLowerCase()
  const search = options.search ?? ((record: Item) => [(record as { name?: string }).name])
  const holds = (text: Value) => `${text ?? ''}`.toLowerCase().includes(wanted ?? '')
  if (wanted) rules.push((record) => search(record).some(holds))

  const left = records.filter((record) => rules.every((rule) => rule(record)))
  return sorted(left, call.query.get('sort') || options.sort || 'id', options.sorts)
}

const positive = (text: string | null, otherwise: number) => Math.max(1, Math.floor(Number(text)) || otherwise)

/** One page of a list that is in order already, with its `meta`. */
export function page<Item>(call: Call, name: string, records: Item[], present: (record: Item) => unknown) {
  const isWhole = ['show_all', 'all'].some((option) => ['true', '1'].includes(call.query.get(option) ?? ''))
  const perPage = isWhole ? Math.max(1, records.length) : positive(call.query.get('per_page'), 15)
  const current = isWhole ? 1 : positive(call.query.get('page'), 1)
  const meta = {
    current_page: current,
    last_page: Math.max(1, Math.ceil(records.length / perPage)),
    per_page: perPage,
    total: records.length,
  }
  return answer({ [name]: records.slice((current - 1) * perPage, current * perPage).map(present) }, { meta })
}

/** The answer of a list endpoint: `data[name]` and `meta`. */
export const list = <Item extends Row>(call: Call, name: string, records: Item[], options: ListOptions<Item>) =>
  page(call, name, select(call, records, options), options.present)
