import { useState } from 'react'
import type { GestureResponderEvent, StyleProp, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button } from '../controls/Button'
import { Footer } from '../controls/Footer'
import { LineIcon } from '../controls/LineIcon'
import globalStyles from '../theme/globalStyles'
import { useTheme } from '../theme/ThemeContext'

export type SheetBottomBarProps = {
  bottomButtonTitle?: string
  /** "success" shows a check mark on green. */
  bottomButtonStatus?: 'default' | 'success'
  /** For what is done at once: a press is confirmed with the check mark, and a moment later the sheet closes. */
  confirmOnBottomPress?: boolean
  onBottomButtonPress?: (press: GestureResponderEvent) => unknown
  /** A press first asks `validator`, which tells the user why when it refuses. */
  validateOnBottomPress?: boolean
  validator?: () => boolean | undefined
  loading?: boolean
  disabledBottomButton?: boolean
  disabledBottomButtonStyle?: StyleProp<ViewStyle>
  bottomButtonWrapperStyle?: StyleProp<ViewStyle>
  close: () => void
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

export function SheetBottomBar({
  bottomButtonTitle,
  bottomButtonStatus = 'default',
  confirmOnBottomPress = false,
  onBottomButtonPress,
  validateOnBottomPress = false,
  validator,
  loading,
  disabledBottomButton = false,
  disabledBottomButtonStyle,
  bottomButtonWrapperStyle,
  close,
}: SheetBottomBarProps) {
  const t = useT()
  const { colors } = useTheme()
  const title = bottomButtonTitle || t('brv_label_save')
  const [isDone, setIsDone] = useState(false)
  const isConfirmed = isDone || bottomButtonStatus === 'success'

  const confirm = async () => {
    setIsDone(true)
    await pause(1000)
    close()
    // The sheet may have refused.
    await pause(500)
    setIsDone(false)
  }
  const press = (event: GestureResponderEvent) => {
    if (isDone || (validateOnBottomPress && !validator?.())) return
    const answer = onBottomButtonPress?.(event)
    if (!confirmOnBottomPress) return answer
    // Nobody waits for it: the button would look busy.
    void confirm()
  }
  return (
    <Footer style={bottomButtonWrapperStyle}>
      <Button
        newDesignStytem
        type="solid"
        accessibilityLabel={title}
        title={isConfirmed ? undefined : title}
        icon={isConfirmed && <LineIcon name="check" size={22} color={colors.palettes.white} />}
        onPress={press}
        loading={!isConfirmed && loading}
        disabled={disabledBottomButton || loading}
        disabledStyle={disabledBottomButtonStyle}
        containerStyle={styles.wide}
        buttonStyle={[globalStyles.button, isConfirmed && { backgroundColor: colors.palettes.green3 }]}
        titleStyle={[globalStyles.buttonText, globalStyles.colorWhite]}
      />
    </Footer>
  )
}

const styles = { wide: { width: '100%' } } as const
