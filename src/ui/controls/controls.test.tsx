import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Input } from '../inputs/Input'
import { Button } from './Button'
import { WarningBox } from './WarningBox'

jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')

test('a button takes no second press while its work runs, nor the second half of a double press', async () => {
  jest.useFakeTimers({ now: 0 })
  let finish = () => {}
  const work = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)))
  render(<Button title="Send" onPress={work} />)
  const press = () => fireEvent.press(screen.getByRole('button', { name: 'Send' }), { nativeEvent: {} })

  press()
  press()
  expect(work).toHaveBeenCalledTimes(1)

  await act(async () => finish())
  press()
  expect(work).toHaveBeenCalledTimes(1)

  jest.setSystemTime(1000)
  press()
  expect(work).toHaveBeenCalledTimes(2)
  jest.useRealTimers()
})

test('a label drops back into its field when the text is deleted, though the field keeps the focus', () => {
  const field = (value: string) => <Input label="Name" value={value} placeholder="As signed" conditionalPlaceholder />
  render(field(''))
  expect(screen.queryByPlaceholderText('As signed')).toBeNull()
  fireEvent(screen.getByLabelText('Name'), 'focus')
  expect(screen.getByPlaceholderText('As signed')).toBeTruthy()
  screen.rerender(field('A'))
  expect(screen.getByPlaceholderText('As signed')).toBeTruthy()
  screen.rerender(field(''))
  expect(screen.queryByPlaceholderText('As signed')).toBeNull()
})

test('a warning opens to its distinct reasons and closes again', () => {
  render(<WarningBox reasons={['Booked', 'On leave', 'Booked']} />)
  expect(screen.queryByText('On leave')).toBeNull()
  fireEvent.press(screen.getByRole('button'))
  expect(screen.getAllByText('Booked')).toHaveLength(1)
  expect(screen.getByText('On leave')).toBeTruthy()
  fireEvent.press(screen.getByRole('button'))
  expect(screen.queryByText('On leave')).toBeNull()
})
