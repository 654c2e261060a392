import { useSafeAreaInsets } from 'react-native-safe-area-context'

/** The place of what floats in a screen's lower right corner: clear of the edges and of what the phone draws there. */
export function useCorner(distance: number) {
  const { right, bottom } = useSafeAreaInsets()
  return { position: 'absolute', right: distance + right, bottom: distance + bottom } as const
}
