/*
 * Opens the floating choices above a closed sheet and checks when they leave, then checks where
 * the add button stands. The first two tests share openChoices and let the fake clock run before
 * they look for what has gone.
 */
import { act, configure, fireEvent, render, screen } from '@testing-library/react-native'
import { createRef } from 'react'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { OverlayHost } from '../overlay/OverlayHost'
import { SheetModal, type SheetReference } from '../sheets/SheetModal'
import { FloatingChoices } from './FloatingChoices'
import { FloatingCircleButton } from './FloatingCircleButton'

jest.useFakeTimers()
jest.mock('@expo/vector-icons/Ionicons', () => 'Icon')
// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

/**
 * Handed to the provider, as nothing measures a screen here. The last test counts on the bottom
 * inset of 34.
 */
const METRICS = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 34 } }

/**
 * The async form also lets promises settle between the timers.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(1000))

/**
 * Leaves the choices open and the sheet closed.
 */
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
  // The clock has not moved since the first press, and getByText would fail if the choice had
  // already gone.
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

test('the add button keeps clear of what the phone draws at its lower edge', () => {
  render(
    <SafeAreaProvider initialMetrics={METRICS}>
      <FloatingCircleButton />
    </SafeAreaProvider>,
  )
  // The button's own distance of 20 plus the inset from METRICS, 54 in all.
  expect(screen.getByRole('button')).toHaveStyle({ bottom: 20 + 34 })
})
