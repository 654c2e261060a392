import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Touchable } from '../controls/Touchable'
import { Layer } from '../overlay/Layer'
import { theme } from '../theme/theme'
import { BottomPanel, type BottomPanelProps } from './BottomPanel'

export type BottomModalProps = Pick<BottomPanelProps, 'height' | 'label' | 'style' | 'children'> & {
  show?: boolean
  /** The user asks to close it; the parent then sets `show` to false. */
  onClose: () => void
  hasCloseButton?: boolean
}

/** A bare panel at the bottom edge over a half-dark window: the ground for pick lists and pickers of their own look. */
export function BottomModal({ show = false, onClose, hasCloseButton = false, children, ...panel }: BottomModalProps) {
  const t = useT()
  return (
    <Layer isOpen={show} onClose={onClose} veil="rgba(0,0,0,0.5)">
      <BottomPanel isShown={show} onSwipeDown={onClose} onGiveUp={onClose} {...panel}>
        {hasCloseButton ? (
          <Touchable accessibilityLabel={t('brv_label_close')} onPress={onClose} style={styles.close}>
            <LineIcon name="close" size={22} color={palettes.blue5} />
          </Touchable>
        ) : null}
        {children}
      </BottomPanel>
    </Layer>
  )
}

const { palettes } = theme.colors

const styles = {
  close: { alignSelf: 'center', margin: 12, padding: 8, borderRadius: 20, backgroundColor: palettes.white },
} satisfies Record<string, ViewStyle>
