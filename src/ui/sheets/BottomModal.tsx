import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Layer } from '../overlay/Layer'
import { BottomPanel } from './BottomPanel'

export type BottomModalProps = {
  show?: boolean
  /** The user asks to close it; the parent then sets `show` to false. */
  onClose: () => void
  /** A share of the window ("92%") or a number of points. Without one the panel is as high as its content. */
  height?: ViewStyle['height']
  /** Its name for screen readers: the title that it shows. */
  label?: string
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** A bare panel at the bottom edge over a half-dark window: the ground for pick lists and pickers of their own look. */
export function BottomModal({ show = false, onClose, ...panel }: BottomModalProps) {
  return (
    <Layer isOpen={show} onClose={onClose} veil="rgba(0,0,0,0.5)">
      <BottomPanel isShown={show} onSwipeDown={onClose} {...panel} />
    </Layer>
  )
}
