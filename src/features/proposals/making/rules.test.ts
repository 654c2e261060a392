/*
 * Checks how a booking's budget becomes bounds for an hour, and which prices lie within them.
 */
import { getHourlyBounds, isWithin } from './rules'

// 1000 to 1500 for 7.5 hours gives 133.33 to 200. With 0 hours there are no bounds, as nothing can
// be divided by them.
test.each([
  ['an hour', { budget_type: 'amount_per_hour', budget_from: 150, budget_to: 200 }, '7.50', '150 - 200'],
  ['in all', { budget_type: 'amount', budget_from: 1000, budget_to: 1500 }, '7.50', '133.33 - 200'],
  ['in all, up to so much', { budget_type: 'amount', budget_from: null, budget_to: 150.75 }, '1.50', '0 - 100.50'],
  ['in all, without timeslots', { budget_type: 'amount', budget_from: 1000, budget_to: 1500 }, '0.00', undefined],
  ['without bounds', { budget_type: 'amount', budget_from: null, budget_to: null }, '7.50', undefined],
] as const)('a budget %s', (_, budget, hours, text) => {
  const bounds = getHourlyBounds(budget, Number(hours))
  expect(bounds ? `${bounds.from} - ${bounds.to}` : undefined).toBe(text)
})

// As text, '1000' would lie between '100' and '200'. An empty price passes.
test('amounts are compared as numbers', () => {
  const bounds = { from: '100', to: '200' }
  expect(['', '90', '150', '1000'].map((budget) => isWithin(bounds, budget))).toEqual([true, false, true, false])
})
