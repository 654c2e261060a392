/*
 * Draws the white card of a success or error toast: a round badge with an icon, and up to two
 * texts beside it. The type decides both the icon and the badge's colour, the latter through the
 * style function at the end, which is run with the theme on each render.
 */
import { View, type ViewStyle } from 'react-native'
import type { Toast } from '@/platform/messages'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import type { Theme } from '../theme/theme'
import { useTheme, useThemedStyles } from '../theme/ThemeContext'

/**
 * Spread after `numberOfLines={5}` below, so a toast that brings its own limit overrides the five
 * lines.
 */
export type TextLimits = Pick<Toast, 'text1Props' | 'text2Props'>

type MessageToastProps = TextLimits & { type: 'success' | 'error'; text1?: string; text2?: string }

/** The answer to what the user did: it worked, or why it didn't. */
export function MessageToast({ type, text1, text2, text1Props, text2Props }: MessageToastProps) {
  const { colors } = useTheme()
  // Anything but 'success' gets the cross and the red badge.
  const isSuccess = type === 'success'
  const themed = useThemedStyles(styles, { isSuccess })
  // A missing or empty text is left out altogether, so it takes up no line and no gap.
  return (
    <View style={themed.card}>
      <View style={themed.badge}>
        <LineIcon name={isSuccess ? 'check' : 'close'} size={16} color={colors.palettes.white} />
      </View>
      <View style={themed.texts}>
        {text1 ? (
          <Text size="size6" weight="bold" color="dark" numberOfLines={5} {...text1Props}>
            {text1}
          </Text>
        ) : null}
        {text2 ? (
          <Text size="size6" color="default" numberOfLines={5} {...text2Props}>
            {text2}
          </Text>
        ) : null}
      </View>
    </View>
  )
}

/**
 * The badge's radius of 13 is half its side of 26, which makes it a circle.
 */
const styles = ({ colors }: Theme, { isSuccess }: { isSuccess: boolean }) =>
  ({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      width: '92%',
      maxWidth: 440,
      minHeight: 56,
      paddingVertical: 12,
      paddingHorizontal: 14,
      borderRadius: 14,
      backgroundColor: colors.palettes.white,
      boxShadow: '0 8px 24px rgba(0,0,0,0.16), 0 1px 3px rgba(0,0,0,0.12)',
    },
    badge: {
      width: 26,
      height: 26,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 13,
      backgroundColor: isSuccess ? colors.palettes.green3 : colors.palettes.red3,
    },
    texts: { flex: 1, gap: 2 },
  }) satisfies Record<string, ViewStyle>
