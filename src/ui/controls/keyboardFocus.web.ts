// In the browser, whoever moves by keyboard sees where they are.
import { theme } from '../theme/theme'

const style = document.createElement('style')
style.textContent = `:where(:focus-visible) { outline: 2px solid ${theme.colors.palettes.blue3}; outline-offset: 2px }`
document.head.append(style)
