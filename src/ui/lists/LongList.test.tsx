import { render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { LongList } from './LongList'

// Jest lays nothing out, and a list without a size draws no rows.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => ({
  ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
  measureParentSize: () => ({ x: 0, y: 0, width: 390, height: 844 }),
  measureFirstChildLayout: () => ({ x: 0, y: 0, width: 390, height: 844 }),
  measureItemLayout: () => ({ x: 0, y: 0, width: 390, height: 50 }),
}))

test('a list may get shorter before the size of its last row is told', () => {
  const draw = (names: string[]) => <LongList data={names} renderItem={({ item }) => <Text>{item}</Text>} />
  const { rerender } = render(draw(['Ann', 'Ben']))
  let cell = screen.getByText('Ben').parent
  while (cell && !cell.props.onLayout) cell = cell.parent
  const tellSize: (event: object) => void = cell?.props.onLayout

  rerender(draw(['Ann']))
  expect(screen.queryByText('Ben')).toBeNull()
  tellSize({ nativeEvent: { layout: { x: 0, y: 50, width: 390, height: 70 } } })
})
