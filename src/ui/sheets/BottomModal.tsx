import { Layer } from '../overlay/Layer'
import { BottomPanel, type BottomPanelProps } from './BottomPanel'

export type BottomModalProps = Pick<BottomPanelProps, 'height' | 'label' | 'style' | 'children'> & {
  show?: boolean
  /** The user asks to close it; the parent then sets `show` to false. */
  onClose: () => void
}

/** A bare panel at the bottom edge over a half-dark window: the ground for pick lists and pickers of their own look. */
export function BottomModal({ show = false, onClose, ...panel }: BottomModalProps) {
  return (
    <Layer isOpen={show} onClose={onClose} veil="rgba(0,0,0,0.5)">
      <BottomPanel isShown={show} onSwipeDown={onClose} {...panel} />
    </Layer>
  )
}
