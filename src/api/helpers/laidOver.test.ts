/*
 * Lays one person's changes over what others have saved since, and checks what is left of each.
 * `laidOver` gets the latest record, the common start and the changed one, in that order. The last
 * two tests do this with new records, whose text ids `newIds` has to tie to the server's numbers
 * first.
 */
import { laidOver } from './laidOver'
import { LostAnswer } from '../client/failures'
import { newId, rememberIds, sendList } from './newIds'

const RULE = {
  amount: 45,
  unit: 'minutes',
  tags: ['Night', 'Ward'],
  is_on: true,
  types: [{ id: 1, name: 'Sick', days: 5 }],
}

type Changes = Partial<typeof RULE>

test.each<[string, theirs: Changes, mine: Changes, both: Changes]>([
  ['nothing', { is_on: false }, {}, { is_on: false }],
  ['another field', { is_on: false }, { tags: [] }, { is_on: false, tags: [] }],
  ['the same field', { amount: 30 }, { amount: 15 }, { amount: 15 }],
  ['the unit of an amount', { amount: 30 }, { unit: 'hours' }, { amount: 45, unit: 'hours' }],
  [
    'other entries of a list',
    { tags: ['Ward', 'Late'] },
    { tags: ['Night', 'Ward', 'Early'] },
    { tags: ['Ward', 'Late', 'Early'] },
  ],
  [
    'the entry that both add',
    { tags: ['Night', 'Ward', 'Late'] },
    { tags: ['Ward', 'Late'] },
    { tags: ['Ward', 'Late'] },
  ],
  [
    'another field of a record in a list',
    {
      types: [
        { id: 1, name: 'Ill', days: 5 },
        { id: 2, name: 'Moving', days: 1 },
      ],
    },
    { types: [{ id: 1, name: 'Sick', days: 7 }] },
    {
      types: [
        { id: 1, name: 'Ill', days: 7 },
        { id: 2, name: 'Moving', days: 1 },
      ],
    },
  ],
  ['a record that is gone', { types: [] }, { types: [{ id: 1, name: 'Sick', days: 7 }] }, { types: [] }],
])('who changes %s keeps what others have saved', (_, theirs, mine, both) => {
  // Amount and unit go together: where others saved 30 and only the unit was changed to hours, the
  // 45 beside it comes along, so that no 30 hours arise.
  const saved = laidOver({ ...RULE, ...theirs }, RULE, { ...RULE, ...mine }, [['amount', 'unit']])
  expect(saved).toEqual({ ...RULE, ...both })
})

test('a new record that is written on while it gets its id stays one', () => {
  const id = String(newId())
  const sent = [{ id, name: 'Parental' }]
  const saved = [{ id: 9, name: 'Parental' }]
  // From here on 9 has the key of the text id, so the saved record and the one written on are
  // matched; otherwise the list would end up with both.
  rememberIds(sent, saved)
  expect(laidOver<{ id: number | string; name: string }[]>(saved, sent, [{ id, name: 'Parental leave' }])).toEqual([
    { id: 9, name: 'Parental leave' },
  ])
})

test('a new record that was saved without an answer stays one, with what was written since', async () => {
  const id = String(newId())
  const sent = [{ id, name: 'Moving', days: '2' }]
  // The lost answer keeps the record among the unanswered. It is found again by its fields,
  // compared as texts, so '2' fits the server's 2.
  await expect(sendList(sent, () => Promise.reject(new LostAnswer()))).rejects.toThrow()
  const saved: { id: number | string; name: string; days: number | string }[] = [
    { id: 3, name: 'Sick', days: 5 },
    { id: 11, name: 'Moving', days: 2 },
  ]
  // Record 11 isn't in the common start, so it counts as added by both: the device's fields go
  // over the server's, but the id stays 11.
  expect(
    laidOver(saved, saved.slice(0, 1), [
      { id: 3, name: 'Sick', days: 5 },
      { id, name: 'Moving', days: '3' },
    ]),
  ).toEqual([
    { id: 3, name: 'Sick', days: 5 },
    { id: 11, name: 'Moving', days: '3' },
  ])
})
