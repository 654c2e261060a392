import type { ViewProps } from 'react-native'

/** For a view that something covers: neither screen readers nor, in the browser (`inert`), the keyboard reach into it. */
export const beneath = (isCovered: boolean) => ({ 'aria-hidden': isCovered, inert: isCovered }) as ViewProps
