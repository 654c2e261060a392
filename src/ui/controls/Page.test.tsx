/*
 * Mounts a `Page` with fixed insets and swaps its footer, following who takes up the 48 at the
 * lower edge: the scrolled content without a footer, the footer once there is one.
 */
import { render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context'
import { Footer } from './Footer'
import { Page } from './Page'

const METRICS = { frame: { x: 0, y: 0, width: 390, height: 844 }, insets: { top: 47, left: 0, right: 0, bottom: 48 } }

/**
 * An element that draws nothing: the page is given a footer either way, and can tell the two apart
 * only by whether a `Footer` has mounted.
 */
const Nothing = () => null
/**
 * Shows the inset that reaches the content, expected to be 0 because the scroll's padding has
 * already used it.
 */
const Inside = () => <Text>{`edge ${useSafeAreaInsets().bottom}`}</Text>

/** The room below the page's content, and below its buttons. */
const draw = (footer: React.ReactNode) => (
  <SafeAreaProvider initialMetrics={METRICS}>
    <Page testID="scroll" contentContainerStyle={{ paddingVertical: 20 }} footer={footer}>
      <Inside />
    </Page>
  </SafeAreaProvider>
)
const roomBelow = () => screen.getByTestId('scroll').props.contentContainerStyle.paddingBottom

test('whoever stands lowest keeps clear of what the phone draws there, also when the footer comes or goes', () => {
  const { rerender } = render(draw(<Nothing />))
  expect(roomBelow()).toBe(20 + 48)
  expect(screen.getByText('edge 0')).toBeOnTheScreen()
  rerender(draw(<Footer testID="footer" />))
  expect(roomBelow()).toBe(20)
  expect(screen.getByTestId('footer')).toHaveStyle({ paddingBottom: 48 + 12 })
  rerender(draw(<Nothing />))
  expect(roomBelow()).toBe(20 + 48)
})
