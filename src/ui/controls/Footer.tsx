import { createContext, use, useLayoutEffect, useState } from 'react'
import { View, type ViewProps, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useKeyboardHeight } from '@/platform/keyboard'
import globalStyles from '../theme/globalStyles'

/** Hears whether a footer is there: it keeps clear of the phone's lower edge, so that what stands above it needn't. */
const FooterPlace = createContext<(isTaken: boolean) => void>(() => {})

/**
 * The bar at the lower edge of a page or a sheet, clear of what the phone draws there: a button, or a row of them. Page and
 * sheet learn by themselves whether there is one, so a component may answer `null` where there is nothing to do.
 */
export function Footer({ style, ...props }: ViewProps) {
  const { bottom } = useSafeAreaInsets()
  const isKeyboardUp = useKeyboardHeight() > 0
  const take = use(FooterPlace)
  useLayoutEffect(() => {
    take(true)
    return () => take(false)
  }, [take])
  return (
    <View {...props} style={[styles.bar, { paddingBottom: isKeyboardUp ? 16 : Math.max(40, bottom + 12) }, style]} />
  )
}

/** For whoever has a place for a footer: give `Place` around it, and `insets` to what stands above it. */
export function useFooterPlace() {
  const insets = useSafeAreaInsets()
  const [isTaken, setIsTaken] = useState(false)
  return {
    isTaken,
    setIsTaken,
    insets: isTaken && insets.bottom ? { ...insets, bottom: 0 } : insets,
    Place: FooterPlace,
  }
}

const styles = {
  bar: { ...globalStyles.buttonWrapper, maxHeight: undefined, flexDirection: 'row', alignItems: 'center', gap: 8 },
} satisfies Record<string, ViewStyle>
