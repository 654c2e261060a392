import { render, screen } from '@testing-library/react-native'
import { ProgressRing } from './ProgressRing'

/** Each part is a dash as long as the ring, pushed back by what it doesn't fill. The first circle is the ground. */
const filled = () => {
  const [, ...arcs] = screen.UNSAFE_getAllByType('circle' as never)
  return arcs.map(({ props }) => Math.round(100 - (100 * props.strokeDashoffset) / props.strokeDasharray)).reverse()
}

test.each([
  { percents: [30], ends: [30] },
  { percents: [0 / 0], ends: [0] },
  { percents: [3 / 0], ends: [100] },
  { percents: [-20], ends: [0] },
  { percents: [140], ends: [100] },
  { percents: [50, 20, 10], ends: [50, 70, 80] },
  { percents: [50, NaN, 70], ends: [50, 50, 100] },
])('parts of $percents % end at $ends %', ({ percents, ends }) => {
  const parts = percents.map((percent) => ({ percent, color: 'blue' }))
  render(<ProgressRing accessibilityLabel="Vacation" size={80} thickness={3} parts={parts} />)
  expect(filled()).toEqual(ends)
  const [only] = ends
  if (ends.length > 1) screen.getByRole('img', { name: 'Vacation' })
  else screen.getByRole('progressbar', { name: 'Vacation', value: { min: 0, now: only, max: 100 } })
})
