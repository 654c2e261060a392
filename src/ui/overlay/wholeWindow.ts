import { Platform, StyleSheet, type ViewStyle } from 'react-native'

/**
 * For what covers the window and holds things that move beyond its edges. A browser brings what is pressed or gets the focus
 * into sight, and for that scrolls what only hides its overflow, too: a sheet on its way in or out, or a toast, would push
 * the page up. What is clipped can't be scrolled to.
 */
export const WHOLE_WINDOW = { ...StyleSheet.absoluteFill, overflow: Platform.select({ web: 'clip' }) } as ViewStyle
