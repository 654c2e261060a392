import { createContext, use, type ReactNode } from 'react'
import { theme, type Theme } from './theme'

export { theme }

/** Whoever stands outside the provider reads the same theme. */
export const ThemeCtx = createContext<Theme>(theme)

export function Provider({ children }: { children: ReactNode }) {
  return <ThemeCtx value={theme}>{children}</ThemeCtx>
}

export const useTheme = () => use(ThemeCtx)

/** The styles that a component's style function makes of the theme and the component's state. */
export function useThemedStyles<Styles, Params = undefined>(
  styles: (theme: Theme, params: Params) => Styles,
  ...[params]: undefined extends Params ? [params?: Params] : [params: Params]
): Styles {
  return styles(useTheme(), params as Params)
}
