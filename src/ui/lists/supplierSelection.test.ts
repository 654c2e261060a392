/*
 * Ticking all adds the listed suppliers, and unticking removes just those: supplier 1, chosen but
 * not listed, stays throughout.
 */
import { chooseListed, isEveryChosen } from './supplierSelection'

test('the box above the suppliers stands for the listed ones and leaves the others alone', () => {
  const found = [{ id: 2 }, { id: 3 }]
  const before = { 1: 1, 2: 2 }
  expect(isEveryChosen(found, before)).toBe(false)

  const all = chooseListed(found, before, true)
  expect(all).toEqual({ 1: 1, 2: 2, 3: 3 })
  expect(isEveryChosen(found, all)).toBe(true)
  expect(chooseListed(found, all, false)).toEqual({ 1: 1 })
})
