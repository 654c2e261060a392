import { theme } from '../theme/theme'

const LABEL = { color: theme.colors.text.error }

/** For a field that shows by its colour alone that it was refused; screen readers say why. */
export const refusal = (message?: string | null | false) =>
  message ? { labelTextStyle: LABEL, accessibilityHint: message, 'aria-invalid': true } : {}
