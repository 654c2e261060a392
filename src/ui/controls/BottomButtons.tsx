import { useState } from 'react'
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import globalStyles from '../theme/globalStyles'
import { Button } from './Button'
import { Footer } from './Footer'
import { isPromise } from './lock'
import { Text } from './Text'
import { GROWTH, TextGrowth } from './TextGrowth'

type ButtonDescription = {
  onPress?: () => unknown
  title?: string
  /** A button that isn't displayed leaves its place to the other one. */
  display?: boolean
  disabled?: boolean
  containerStyle?: StyleProp<ViewStyle>
  textStyle?: StyleProp<TextStyle>
}

type BottomButtonsProps = {
  primaryButtonProps?: ButtonDescription
  secondaryButtonProps?: ButtonDescription
  /** A line under the buttons. */
  infoText?: string
  /** Both buttons. */
  disabled?: boolean
  /** What one of them began is on its way, perhaps from this page as it was opened before: both wait for it. */
  loading?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * The bar at the bottom of a screen. What its left button does can't be taken back. While one of them works the other one
 * waits: it may do the opposite.
 */
export function BottomButtons(props: BottomButtonsProps) {
  const { primaryButtonProps, secondaryButtonProps, infoText, disabled, loading = false, style } = props
  const isPair = primaryButtonProps?.display && secondaryButtonProps?.display
  const [working, setWorking] = useState<Look>()
  const busy = working ?? (loading ? (primaryButtonProps?.display ? 'primary' : 'secondary') : undefined)
  const buttonOf = (look: Look, { onPress, ...button }: ButtonDescription = {}) => ({
    ...button,
    look,
    // The one that was pressed here is busy by itself.
    loading: !working && busy === look,
    disabled: disabled || button.disabled || (busy && busy !== look),
    onPress:
      onPress &&
      (() => {
        const answer = onPress()
        if (!isPromise(answer)) return
        setWorking(look)
        return Promise.resolve(answer).finally(() => setWorking(undefined))
      }),
  })
  return (
    <Footer style={[styles.bar, style]}>
      <View style={styles.row}>
        <TextGrowth value={isPair ? GROWTH.narrow : GROWTH.text}>
          <WideButton {...buttonOf('secondary', secondaryButtonProps)} />
          <WideButton {...buttonOf('primary', primaryButtonProps)} />
        </TextGrowth>
      </View>
      {infoText ? (
        <Text text={infoText} size="size7" weight="semibold" color="default" align="center" style={styles.info} />
      ) : null}
    </Footer>
  )
}

const { button, secondaryButton, buttonText, colorWhite, colorDanger, bgWhite, bgGrey } = globalStyles

const LOOKS = {
  primary: { button, title: colorWhite, disabled: bgGrey, disabledTitle: { ...colorWhite, opacity: 0.8 } },
  secondary: {
    button: secondaryButton,
    title: colorDanger,
    disabled: bgWhite,
    disabledTitle: { ...colorDanger, opacity: 0.5 },
  },
}

type Look = keyof typeof LOOKS
type WideButtonProps = ButtonDescription & { look: Look; loading: boolean }

function WideButton({ look, display = false, containerStyle, textStyle, ...button }: WideButtonProps) {
  if (!display) return null
  const styleOf = LOOKS[look]
  return (
    <Button
      newDesignStytem
      {...button}
      titleLines={2}
      containerStyle={[globalStyles.flex1, containerStyle]}
      buttonStyle={styleOf.button}
      titleStyle={[buttonText, styleOf.title, textStyle]}
      disabledStyle={styleOf.disabled}
      disabledTitleStyle={[styleOf.disabledTitle, textStyle]}
    />
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, width: '100%' },
  bar: { flexDirection: 'column', gap: 16 },
  info: { width: '100%' },
} satisfies Record<string, TextStyle>
