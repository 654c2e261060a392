// The component kit, by name. Kit modules import each other directly, not through this index.
export * as ThemeContext from './theme/ThemeContext'
export { theme, scaleToScreen } from './theme/theme'
export { useTheme, useThemedStyles } from './theme/ThemeContext'
