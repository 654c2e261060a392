/*
 * Checks which growth limit a text takes from the context around it, and how many lines a one-line
 * text is granted at a given font scale. Both tests read the props that Text hands to the
 * platform's text.
 */
import { act, configure, render, screen } from '@testing-library/react-native'
import { PixelRatio } from 'react-native'
import { OverlayHost } from '../overlay/OverlayHost'
import { SheetModal, type SheetHolder } from '../sheets/SheetModal'
import { Text } from './Text'
import { GROWTH, TextGrowth } from './TextGrowth'

jest.useFakeTimers()
// Without a real screen the layers stay inside the app, which is hidden while they are open.
configure({ defaultIncludeHiddenElements: true })

test('texts in a cell stay small, those of a sheet that opens from there do not', () => {
  const sheet: SheetHolder = { current: null }
  render(
    <OverlayHost>
      <TextGrowth value={GROWTH.narrow}>
        <Text text="cell" />
        <SheetModal reference={sheet}>
          <Text text="sheet" />
        </SheetModal>
      </TextGrowth>
    </OverlayHost>,
  )
  // The sheet mounts its text on opening, so both steps come before the lookup.
  act(() => sheet.current?.open())
  act(() => jest.advanceTimersByTime(1000))
  const most = (text: string) => screen.getByText(text).props.maxFontSizeMultiplier
  expect([most('cell'), most('sheet')]).toEqual([1.3, 2])
})

// The scale is raised to at least 1, cut to the growth, then rounded: 3.6 is cut to 2 and gives
// two lines, while 2 cut to 1.3 gives one.
test.each([
  { scale: 0.85, growth: GROWTH.text, lines: 1 },
  { scale: 1.15, growth: GROWTH.text, lines: 1 },
  { scale: 2, growth: GROWTH.text, lines: 2 },
  { scale: 3.6, growth: GROWTH.text, lines: 2 },
  { scale: 2, growth: GROWTH.narrow, lines: 1 },
])('at $scale times the size, growing to $growth, a line takes $lines', ({ scale, growth, lines }) => {
  // Text reads the scale while rendering, so the mock has to stand before that.
  jest.spyOn(PixelRatio, 'getFontScale').mockReturnValue(scale)
  render(<Text text="name" numberOfLines={1} maxFontSizeMultiplier={growth} />)
  expect(screen.getByText('name').props.numberOfLines).toBe(lines)
})
