import type { ViewProps } from 'react-native'

const style = document.createElement('style')
// Taps and the wheel meet what lies behind the controls, so that it scrolls. Fields and keys work as ever.
style.textContent = `[data-no-press] :is(button, a, [role][tabindex], [tabindex="-1"]):not(input, textarea) { pointer-events: none !important }`
document.head.append(style)

/** For a view whose controls take no press, though it scrolls. */
export const noPress = { dataSet: { noPress: true } } as ViewProps
