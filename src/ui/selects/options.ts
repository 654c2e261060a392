// What a searchable picker shows, finds and marks.
import { searchIn } from '../lists/search'

export type OptionKey = string | number

/** What is chosen: one key, or a list of them. An empty text, 0 and nothing choose nothing. */
export type Choice = OptionKey | readonly OptionKey[] | boolean | null | undefined

export type Section<Row> = { title: string; data: readonly Row[]; key?: string }

/** What a list draws: a row, or the title of a section. */
export type Entry<Row> =
  | { type: 'row'; key: string; item: Row; index: number; section: Section<Row> | undefined }
  | { type: 'title'; key: string; title: string }

export const fieldOf = (row: object, name: string) => (row as Record<string, unknown>)[name]
const keyOf = (row: object) => fieldOf(row, 'value') || fieldOf(row, 'id')
const isMany = (selected: Choice): selected is readonly OptionKey[] => Array.isArray(selected)

export function isMarked(row: object, selected: Choice, multiselect: boolean) {
  if (!multiselect) return keyOf(row) === selected
  const key = fieldOf(row, 'id') || fieldOf(row, 'value')
  return isMany(selected) && Boolean(key) && selected.includes(key as OptionKey)
}

type FieldTextOptions = {
  options: readonly object[]
  selected: Choice
  multiselect: boolean
  placeholder: string
  selectedItemLabel?: string
  /** Stands for all of them, where the caller wants that. */
  allLabel?: string | false
  showAllLabels: boolean
}

/** The field has room for no more. */
const LONGEST = 40
const LONGEST_FIRST = 20

export function fieldText(choice: FieldTextOptions) {
  const text = wholeText(choice)
  return typeof text === 'string' ? text.slice(0, LONGEST) : ''
}

function wholeText({ options, selected, multiselect, allLabel, showAllLabels, ...texts }: FieldTextOptions) {
  const labelOf = (key: unknown) => {
    const row = options.find((option) => keyOf(option) === key)
    return row && fieldOf(row, 'label')
  }
  if (!selected) return texts.placeholder
  if (texts.selectedItemLabel) return texts.selectedItemLabel
  if (!multiselect || !isMany(selected) || !selected.length) return labelOf(selected)
  if (allLabel && selected.length === options.length) return allLabel
  // With their commas, this many fill the field whatever they are.
  if (showAllLabels) return selected.slice(0, LONGEST).map(labelOf).join(', ')

  const first = labelOf(selected[0])
  const isLong = typeof first === 'string' && first.length > LONGEST_FIRST
  return isLong ? `${first.slice(0, LONGEST_FIRST)}...` : first
}

/** How many are chosen beside the one that the field names. */
export const othersOf = (selected: Choice, multiselect: boolean) =>
  multiselect && isMany(selected) ? Math.max(selected.length - 1, 0) : 0

const entryOf = <Row extends object>(item: Row, index: number, section?: Section<Row>): Entry<Row> => ({
  type: 'row',
  key: `${section?.key ?? section?.title ?? ''}-${keyOf(item)}-${index}`,
  item,
  index,
  section,
})

export function entriesOfRows<Row extends object>(rows: readonly Row[], search: string, labelProperty: string) {
  const textOf = (row: Row) => fieldOf(row, 'label') || fieldOf(row, 'name') || fieldOf(row, labelProperty)
  return searchIn(rows, search, textOf).map((row, index) => entryOf(row, index))
}

/** Sections keep the rows that are found; those without any are left out. */
export function entriesOfSections<Row extends object>(
  sections: readonly Section<Row>[],
  search: string,
  labelProperty: string,
): Entry<Row>[] {
  return sections.flatMap((section) => {
    const data = searchIn(section.data, search, (row) => fieldOf(row, labelProperty))
    if (!data.length && search.trim()) return []
    const found = { ...section, data }
    const title = { type: 'title' as const, key: `title-${section.key ?? section.title}`, title: section.title }
    return [title, ...data.map((row, index) => entryOf(row, index, found))]
  })
}
