import { useEffect, useState } from 'react'
import { Keyboard, View, type GestureResponderEvent, type StyleProp, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button } from '../controls/Button'
import { LineIcon } from '../controls/LineIcon'
import globalStyles from '../theme/globalStyles'
import { useTheme } from '../theme/ThemeContext'

export type SheetBottomBarProps = {
  bottomButtonTitle?: string
  /** "success" confirms a press with a check mark on green. */
  bottomButtonStatus?: 'default' | 'success'
  onBottomButtonPress?: (press: GestureResponderEvent) => unknown
  /** A press first asks `validator`, which tells the user why when it refuses. */
  validateOnBottomPress?: boolean
  validator?: () => boolean | undefined
  loading?: boolean
  disabledBottomButton?: boolean
  disabledBottomButtonStyle?: StyleProp<ViewStyle>
  bottomButtonWrapperStyle?: StyleProp<ViewStyle>
}

export function SheetBottomBar({
  bottomButtonTitle,
  bottomButtonStatus = 'default',
  onBottomButtonPress,
  validateOnBottomPress = false,
  validator,
  loading = false,
  disabledBottomButton = false,
  disabledBottomButtonStyle,
  bottomButtonWrapperStyle,
}: SheetBottomBarProps) {
  const t = useT()
  const { colors } = useTheme()
  const isKeyboardUp = useIsKeyboardUp()
  const isConfirmed = bottomButtonStatus === 'success'
  const press = (event: GestureResponderEvent) =>
    validateOnBottomPress && !validator?.() ? undefined : onBottomButtonPress?.(event)
  return (
    <View style={[globalStyles.buttonWrapper, { paddingBottom: isKeyboardUp ? 16 : 40 }, bottomButtonWrapperStyle]}>
      <Button
        newDesignStytem
        type="solid"
        title={isConfirmed ? undefined : bottomButtonTitle || t('brv_label_save')}
        icon={isConfirmed && <LineIcon name="check" size={22} color={colors.palettes.white} />}
        onPress={press}
        loading={loading}
        disabled={disabledBottomButton || loading}
        disabledStyle={disabledBottomButtonStyle}
        containerStyle={styles.wide}
        buttonStyle={[globalStyles.button, isConfirmed && { backgroundColor: colors.palettes.green3 }]}
        titleStyle={[globalStyles.buttonText, globalStyles.colorWhite]}
      />
    </View>
  )
}

function useIsKeyboardUp() {
  const [isUp, setIsUp] = useState(() => Keyboard.isVisible())
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setIsUp(true)),
      Keyboard.addListener('keyboardDidHide', () => setIsUp(false)),
    ]
    return () => listeners.forEach((listener) => listener.remove())
  }, [])
  return isUp
}

const styles = { wide: { width: '100%' } } as const
