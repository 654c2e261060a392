/*
 * Draws a round "add" button and hands its press straight to the caller. `useCorner` supplies the
 * placement and the themed styles the look, so the component keeps no state of its own.
 */
import { Dimensions, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { useCorner } from '../hooks/useCorner'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Touchable } from './Touchable'

// On tablets and in wide browser windows it stays a button.
const DIAMETER = Math.min(Dimensions.get('window').width, 440) * 0.15

/** The add button that floats over a list. */
export function FloatingCircleButton({ onPressEvent }: { onPressEvent?: () => void }) {
  const t = useT()
  const corner = useCorner(20)
  const themed = useThemedStyles(styles)
  return (
    <Touchable
      accessibilityLabel={t('brv_label_add')}
      activeOpacity={0.75}
      onPress={onPressEvent}
      style={[themed.circle, corner]}
    >
      <LineIcon name="add" size={20} color={themed.icon.color} />
    </Touchable>
  )
}

/**
 * The diameter is worked out once, when the module loads: a window 400 wide gives 60 with a radius
 * of 30, and from 440 on it stays 66. Resizing the window later doesn't change it.
 */
const styles = ({ colors }: Theme) =>
  ({
    circle: {
      zIndex: 10,
      alignItems: 'center',
      justifyContent: 'center',
      width: DIAMETER,
      height: DIAMETER,
      backgroundColor: colors.palettes.blue3,
      borderRadius: DIAMETER / 2,
    },
    icon: { color: colors.palettes.white },
  }) satisfies Record<string, TextStyle>
