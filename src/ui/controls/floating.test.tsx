import { NavigationContext } from '@react-navigation/native'
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef, type ComponentProps } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { OverlayHost } from '../overlay/OverlayHost'
import { SheetModal, type SheetReference } from '../sheets/SheetModal'
import { FloatingChoices } from './FloatingChoices'
import { FloatingCircleButton } from './FloatingCircleButton'

jest.useFakeTimers()
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

const METRICS = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 34 } }

const settle = () => act(() => jest.advanceTimersByTimeAsync(1000))

function openChoices() {
  const invite = jest.fn()
  const sheet = createRef<SheetReference>()
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <OverlayHost>
        <FloatingChoices choices={[{ title: 'Invite', onPress: invite }]} />
        <SheetModal reference={sheet} />
      </OverlayHost>
    </SafeAreaProvider>,
  )
  fireEvent.press(screen.getByRole('button', { name: 'Add' }))
  return { invite, sheet }
}

test('a double tap on a floating choice counts once', async () => {
  const { invite } = openChoices()
  fireEvent.press(screen.getByText('Invite'))
  fireEvent.press(screen.getByText('Invite'))
  expect(invite).toHaveBeenCalledTimes(1)
  await settle()
  expect(screen.queryByText('Invite')).toBeNull()
})

test('floating choices go when a sheet opens above them', async () => {
  const { sheet } = openChoices()
  act(() => sheet.current?.open())
  await settle()
  expect(screen.queryByText('Invite')).toBeNull()
})

type Navigation = ComponentProps<typeof NavigationContext>['value']
const navigation = (type: string, parent?: Navigation) =>
  ({ getState: () => ({ type }), getParent: () => parent }) as unknown as Navigation

test.each([
  ['a page over everything', navigation('stack'), 20 + 34],
  ['a bottom tab', navigation('tab', navigation('stack')), 20],
  ['a page within a bottom tab', navigation('stack', navigation('tab', navigation('stack'))), 20],
])('on %s the add button keeps clear of what the phone draws at its lower edge', (_, place, bottom) => {
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <NavigationContext value={place}>
        <FloatingCircleButton />
      </NavigationContext>
    </SafeAreaProvider>,
  )
  expect(screen.getByRole('button')).toHaveStyle({ bottom })
})
