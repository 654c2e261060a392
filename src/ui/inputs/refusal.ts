import { theme } from '../theme/theme'

const LABEL = { color: theme.colors.text.error }

/** For a control whose entry was refused: whoever comes to it by ear hears why. */
export const spokenRefusal = (message?: string | null | false) =>
  message ? { accessibilityHint: message, 'aria-invalid': true } : {}

/** The same for a field that shows it by its colour alone. */
export const refusal = (message?: string | null | false) => ({
  labelTextStyle: message ? LABEL : undefined,
  ...spokenRefusal(message),
})
