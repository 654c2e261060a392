/*
 * Draws one chosen value as a pressable chip, with an icon after the text on request. It holds no
 * state and removes nothing itself: `onPress` arrives with the other touchable props. Those are
 * spread after the defaults, so a caller can replace the spoken label, the opacity or the hit
 * area, while `style` is laid over the themed look instead of replacing it.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { Text } from '../../controls/Text'
import { Touchable, type TouchableProps } from '../../controls/Touchable'
import { scaleToScreen, type Theme } from '../../theme/theme'
import { useThemedStyles } from '../../theme/ThemeContext'

type TagProps = TouchableProps & { label: string; showCloseIcon?: boolean }

/** A chosen value. A press takes it out. */
export default function Tag({ label, showCloseIcon = false, style, ...rest }: TagProps) {
  const t = useT()
  const themed = useThemedStyles(styles)
  return (
    <Touchable
      accessibilityLabel={`${t('brv_label_remove')} ${label}`}
      activeOpacity={0.7}
      hitSlop={4}
      {...rest}
      style={[themed.tag, style]}
    >
      <Text color="default" numberOfLines={1} style={themed.label}>
        {label}
      </Text>
      {showCloseIcon ? <Ionicons name="close-circle" size={scaleToScreen(18)} color={themed.label.color} /> : null}
    </Touchable>
  )
}

/**
 * The full-width limit and the shrinking label work together: a long text is cut to one line
 * within the chip.
 */
const styles = ({ colors }: Theme) =>
  ({
    tag: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      maxWidth: '100%',
      marginRight: 8,
      marginBottom: 4,
      paddingHorizontal: 8,
      paddingVertical: 4,
      backgroundColor: colors.background.default,
      borderWidth: 1,
      borderColor: colors.border.default,
      borderRadius: 4,
    },
    label: { flexShrink: 1, fontSize: 14, color: colors.text.default },
  }) satisfies Record<string, TextStyle>
