import { entryModeOf } from './rules'

test.each([
  [undefined, 'mode1'],
  [{ mode_id: 3, hours: 7 }, 'mode3'],
  [{ mode_id: 4, hours: 7 }, 'mode3'],
  [{ mode_id: 4, hours: null }, 'mode2'],
] as const)('%j is entered in %s', (entry, mode) => {
  expect(entryModeOf(entry, 'mode1')).toBe(mode)
})
