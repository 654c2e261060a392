import type { RefObject } from 'react'
import type { View } from 'react-native'

/** Gives the focus back to where it was in a view that had gone out of sight. Phones see to it themselves. */
export function useFocusBack(_view: RefObject<View | null>, _isInSight: boolean) {}
