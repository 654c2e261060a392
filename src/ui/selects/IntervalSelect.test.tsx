/*
 * Checks which changes of `value` the select shows and which of them it reports.
 */
import { render, screen } from '@testing-library/react-native'
import { IntervalSelect } from './IntervalSelect'

const MINUTES = [0, 15, 30].map((value) => ({ value, label: `${value} min` }))

test('takes over what its parent sets, also 0, and tells it once', () => {
  const told = jest.fn()
  const draw = (value: number | null, options = MINUTES) => (
    <IntervalSelect options={options} value={value} onValueChange={told} />
  )
  const { rerender } = render(draw(15))
  expect(told).not.toHaveBeenCalled()

  const steps: [number | null, string][] = [
    [30, '30 min'],
    [null, '30 min'],
    [0, '0 min'],
  ]
  for (const [value, label] of steps) {
    rerender(draw(value))
    expect(screen.getByText(label)).toBeTruthy()
  }
  // Neither the first 15 nor null is told, for null leaves 30 in place.
  expect(told.mock.calls).toEqual([[30], [0]])

  // These options lack 0, so the 0 that follows must leave 15 showing.
  rerender(draw(15, MINUTES.slice(1)))
  rerender(draw(0, MINUTES.slice(1)))
  expect(screen.getByText('15 min')).toBeTruthy()
})
