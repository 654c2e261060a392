/*
 * Pins down how a picker's options are named in the field, marked in the list and found by a
 * search. The functions are pure, so plain rows are enough and nothing is rendered.
 */
import { entriesOfRows, entriesOfSections, fieldText, isMarked, type Choice } from './options'

/**
 * Ids differ from values, so a result shows which of the two was compared. Cecilia has no `value`
 * and is known by her id.
 */
const ROWS = [
  { value: 1, id: 11, label: 'Anna' },
  { value: 2, id: 12, label: 'A label of thirty characters..' },
  { id: 3, label: 'Cecilia' },
]

/**
 * `more` is spread last and so can override `multiselect` and the rest.
 */
const text = (selected: Choice, more: object = {}) =>
  fieldText({ options: ROWS, selected, multiselect: false, placeholder: 'Choose', showAllLabels: false, ...more })

const MANY = { multiselect: true }

// The limit is 40 characters: "Anna, " takes 6, the second label 30 and the next comma with its
// space 2, which leaves "Ce". An empty list isn't falsy, so it gives no text instead of the
// placeholder.
test.each<[string, Choice, object, string]>([
  ['nothing', null, {}, 'Choose'],
  ['0', 0, {}, 'Choose'],
  ['a value', 1, {}, 'Anna'],
  ['an id where there is no value', 3, {}, 'Cecilia'],
  ['a number as text', '1', {}, ''],
  ['a text of its own', 1, { selectedItemLabel: 'Her' }, 'Her'],
  ['several: the first, shortened', [2, 1], MANY, 'A label of thirty ch...'],
  ['several: none of them', [], MANY, ''],
  [
    'several: all labels, as many as fit',
    [1, 2, 3],
    { ...MANY, showAllLabels: true },
    'Anna, A label of thirty characters.., Ce',
  ],
  ['everything', [1, 2, 3], { ...MANY, showAllLabels: true, allLabel: 'All' }, 'All'],
])('the field of a picker shows %s', (_, selected, more, expected) => {
  expect(text(selected, more)).toBe(expected)
})

test('a single choice is marked by value, several by id', () => {
  const marked = (selected: Choice, multiselect: boolean) =>
    ROWS.filter((row) => isMarked(row, selected, multiselect)).map(({ label }) => label)
  expect(marked(1, false)).toEqual(['Anna'])
  expect(marked([11, 3], true)).toEqual(['Anna', 'Cecilia'])
  // Anna's value is 1, but her id 11 goes first in a multiple choice.
  expect(marked([1], true)).toEqual([])
})

test('a search finds rows by their text and drops sections without any', () => {
  // Gives keys, not labels; only their number matters here.
  const labels = (search: string) => entriesOfRows(ROWS, search, 'label').map(({ key }) => key)
  expect(labels('  ')).toHaveLength(3)
  expect(labels('ANN')).toHaveLength(1)
  // Spaces at the end count as part of the search, though a search of spaces alone finds
  // everything.
  expect(labels('anna ')).toHaveLength(0)

  const sections = [
    { title: 'Care', data: [{ name: 'Nurse' }, { name: 'Assistant' }] },
    { title: 'Food', data: [{ name: 'Chef' }] },
  ]
  // "Care" keeps its title and the one match; "Food" has none and loses its title too.
  const found = entriesOfSections(sections, 'nur', 'name')
  expect(found.map((entry) => (entry.type === 'title' ? entry.title : entry.item.name))).toEqual(['Care', 'Nurse'])
})
