// In the browser, whoever moves by keyboard sees where they are.
import { theme } from '../theme/theme'

const style = document.createElement('style')
style.textContent = `:where(:focus-visible) { outline: 2px solid ${theme.colors.palettes.blue3}; outline-offset: 2px }`
document.head.append(style)

// The space bar presses what has the focus. The framework does that for buttons and menus alone.
const PRESSED_BY_SPACE = ['checkbox', 'radio', 'switch', 'tab']

function pressBySpace(event: KeyboardEvent) {
  const target = event.target as HTMLElement
  if (event.key !== ' ' || !PRESSED_BY_SPACE.includes(target.getAttribute('role') ?? '')) return
  event.preventDefault()
  if (!event.repeat) target.click()
}

// Heard on its way down: layers keep keys to themselves.
document.addEventListener('keydown', pressBySpace, true)
