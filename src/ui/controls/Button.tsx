import { use, useState, type ReactNode } from 'react'
import {
  ActivityIndicator,
  StyleSheet,
  View,
  type ActivityIndicatorProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native'
import { IsOnTop } from '../overlay/Layer'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { isPromise } from './lock'
import { RowAround } from './rowAround'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

export type ButtonProps = Omit<TouchableProps, 'style' | 'children' | 'disabled'> & {
  title?: string
  /** A longer title is cut. */
  titleLines?: number
  type?: 'solid' | 'outline' | 'clear'
  /** The newer look: as wide as its content, with a thin border when outlined. */
  newDesignStytem?: boolean
  size?: 'normal' | 'small'
  /** Shows a busy indicator in place of the title and takes no presses, as it does while what `onPress` began takes long. */
  loading?: boolean
  loadingProps?: ActivityIndicatorProps
  disabled?: boolean
  /** Drawn in front of the title. */
  icon?: ReactNode
  style?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  buttonStyle?: StyleProp<ViewStyle>
  titleStyle?: StyleProp<TextStyle>
  disabledStyle?: StyleProp<ViewStyle>
  disabledTitleStyle?: StyleProp<TextStyle>
}

export function Button({
  title,
  titleLines = 1,
  type = 'solid',
  newDesignStytem = false,
  size = 'normal',
  loading: isLoading,
  loadingProps,
  disabled = false,
  icon,
  style,
  containerStyle,
  buttonStyle,
  titleStyle,
  disabledStyle,
  disabledTitleStyle,
  onPress,
  ...rest
}: ButtonProps) {
  const { isLong, timed } = useLongWork()
  const loading = isLoading || isLong
  const hasOwnGround = Boolean(StyleSheet.flatten(buttonStyle)?.backgroundColor)
  const themed = useThemedStyles(styles, { type, newDesignStytem, size, hasOwnGround })
  // A busy button keeps its colours: it works, it isn't out of order.
  const looksDisabled = disabled && !loading
  const titleLook = [themed.title, titleStyle, looksDisabled && themed.disabledTitle, disabled && disabledTitleStyle]

  return (
    <View style={[themed.container, containerStyle, style]}>
      <Touchable
        accessibilityLabel={title}
        activeOpacity={0.7}
        hitSlop={6}
        {...rest}
        onPress={onPress && ((event) => timed(onPress(event)))}
        aria-busy={loading}
        disabled={disabled || loading}
        style={[themed.button, buttonStyle, looksDisabled && themed.disabledButton, disabled && disabledStyle]}
      >
        {/* The content stays while busy, unseen, so that the button keeps its size. */}
        <View style={[themed.content, loading && themed.hidden]}>
          {icon}
          {title ? (
            <Text
              size={size === 'small' ? 'size6' : 'size5'}
              weight="semibold"
              align="center"
              numberOfLines={titleLines}
              style={titleLook}
            >
              {title}
            </Text>
          ) : null}
        </View>
        {loading ? (
          <View style={themed.spinner}>
            <ActivityIndicator aria-hidden color={StyleSheet.flatten(titleLook).color} {...loadingProps} />
          </View>
        ) : null}
      </Touchable>
    </View>
  )
}

/** A busy indicator that comes and goes at once would only flicker. */
const SHORT = 300

function useLongWork() {
  const { row } = use(RowAround)
  /** The rows for which it takes long: the button may stand in another one by now. */
  const [rows, setRows] = useState<readonly unknown[]>([])
  // Beneath a question it is the user who takes long.
  const isOnTop = use(IsOnTop)
  function timed(answer: unknown) {
    if (!isPromise(answer)) return answer
    const timer = setTimeout(() => setRows((others) => [...others, row]), SHORT)
    const end = () => {
      clearTimeout(timer)
      setRows((others) => others.filter((other) => other !== row))
    }
    answer.then(end, end)
    return answer
  }
  return { isLong: rows.includes(row) && isOnTop, timed }
}

const BORDER = 1.4

type Look = Required<Pick<ButtonProps, 'type' | 'newDesignStytem' | 'size'>> & { hasOwnGround: boolean }

function styles({ colors }: Theme, { type, newDesignStytem, size, hasOwnGround }: Look) {
  const isSmall = size === 'small'
  const isFilled = !newDesignStytem || type === 'solid'
  const isTitleWhite = !newDesignStytem || (type === 'solid' && !hasOwnGround)
  const borderWidth = type === 'outline' ? BORDER : 0
  const frame = newDesignStytem
    ? {
        // With and without a border, buttons side by side are equally high.
        paddingVertical: (isSmall ? 6 : 12) + BORDER - borderWidth,
        borderWidth,
        borderColor: colors.border.default,
        borderRadius: 8,
      }
    : { paddingVertical: isSmall ? 8 : 15, marginTop: 25, borderRadius: 7 }
  return {
    container: newDesignStytem ? {} : { width: '100%' },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: isSmall ? 10 : 16,
      backgroundColor: isFilled ? colors.palettes.blue3 : 'transparent',
      ...frame,
    },
    content: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
    hidden: { opacity: 0 },
    title: { flexShrink: 1, color: isTitleWhite ? colors.palettes.white : colors.text.default },
    disabledButton: isFilled ? { backgroundColor: colors.background.darkGray } : { opacity: 0.5 },
    disabledTitle: isFilled ? { color: colors.text.light } : {},
    spinner: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  } satisfies Record<string, TextStyle>
}
