/*
 * Checks the rules for who is asked: the first choice by preselect, the ticking of a department's
 * pool, and the order of members. The cases work on plain form objects, without rendering
 * anything.
 */
import type { BookingPrefill } from '@/api/bookingPrefills'
import { now } from '@/api/helpers/time'
import { initialForm, type BookingForm, type FormPool } from '../form'
import { inSendingOrder, preselect, recipientsKey, rowsOf, toggle } from './rules'

const form = (fields: Partial<BookingForm> = {}): BookingForm => ({
  ...initialForm(now()),
  service_id: 1,
  questions: [{ service_question_id: 11, is_for_matching: true, is_for_sorting: false, answers: [112, 111] }],
  ...fields,
})
/**
 * Only the pools matter to preselect, so the cast spares the other fields of a prefill.
 */
const shortcut = (pools: object) => ({ pools_config: pools }) as BookingPrefill
const CANDIDATES = { talents: [5, 7, 9], suppliers: [30, 31] }

// In the third case the shortcut names 3, 9 and 5. Filtering the candidates 5, 7, 9 by that gives
// 5, 9: 3 can't take the booking, and the order is that of the candidates. External_pool isn't
// named there, so it keeps everybody.
test.each([
  ['everybody who could take it', CANDIDATES, null, { internal_pool: [5, 7, 9], external_pool: [30, 31] }],
  ['suppliers alone, where no talent fits', { ...CANDIDATES, talents: [] }, null, { external_pool: [30, 31] }],
  [
    'whom the shortcut names, as far as they could take it',
    CANDIDATES,
    shortcut({ internal_pool: { talents: [3, 9, 5] }, custom_pool_4: { pool_type_id: 2, suppliers: [31, 33] } }),
    { internal_pool: [5, 9], external_pool: [30, 31], custom_pool_4: [31] },
  ],
  [
    'everybody, where the shortcut names nobody',
    { ...CANDIDATES, market: [40] },
    shortcut({ internal_pool: { talents: [] }, marketplace_pool: {} }),
    { internal_pool: [5, 7, 9], external_pool: [30, 31], marketplace_pool: [40] },
  ],
])('at first it goes to %s', (_, candidates, prefill, expected) => {
  // Takes out the two entries that aren't pools, so that the rest can be read as a record of them.
  const { pools_config: _order, recipients_for: _for, ...pools } = preselect(form(), candidates, prefill)
  // Pools without members are left out: in the second case internal_pool has an empty list and
  // isn't expected.
  const chosen = Object.entries(pools as Record<string, FormPool>).flatMap(([name, { talents, suppliers }]) => {
    const members = talents ?? suppliers
    return members?.length ? [[name, members]] : []
  })
  expect(Object.fromEntries(chosen)).toEqual(expected)
})

test('pools made for another service are let go of, those for the same stay', () => {
  // The key is '1:' or '2:' without answers. That is enough, since the order depends only on the
  // service before the colon.
  const chosenFor = (service_id: number) =>
    form({
      recipients_for: [recipientsKey({ service_id, questions: [] })],
      pools_config: { ...form().pools_config, order: ['custom_pool_1', 'external_pool'] },
    })
  expect(preselect(chosenFor(1), CANDIDATES, null).pools_config.order).toEqual(['custom_pool_1', 'external_pool'])
  expect(preselect(chosenFor(2), CANDIDATES, null).pools_config.order).toEqual(['external_pool'])
})

test('a pool of the department is ticked with its name and members, and stands where its row does', () => {
  const customPools = [{ id: 5, name: 'Trusted', pool_type_id: 2 as const, pool_data: { suppliers: [30] } }]
  const rows = rowsOf({ form: form(), isMarketplace: false, customPools })
  const trusted = rows.at(-1)
  if (!trusted) throw new Error('There is no row')
  // Marketplace_pool is asked by the form but has no place in this list, so it ends up last.
  const changes = toggle(form(), trusted, ['internal_pool', 'custom_pool_5', 'external_pool'])
  expect(changes).toMatchObject({
    pools_config: { order: ['internal_pool', 'custom_pool_5', 'external_pool', 'marketplace_pool'] },
    custom_pool_5: { name: 'Trusted', suppliers: [30] },
  })
  // A second toggle takes the tick away. Places aren't read then, so an empty list will do.
  expect(toggle(form(changes), trusted, []).pools_config.order).not.toContain('custom_pool_5')
})

test('members are asked in the order that was saved, new ones in that of the list', () => {
  // Joining gives 8, 4, 2, then 1, 3 from the list and 9 from the set; 4 drops out as it isn't
  // chosen.
  expect(inSendingOrder(new Set([9, 1, 2, 3, 8]), [8, 4, 2], [1, 2, 3, 4])).toEqual([8, 2, 1, 3, 9])
})
