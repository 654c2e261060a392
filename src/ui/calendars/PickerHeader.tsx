/*
 * Lays out a bar in three parts: a close button, the title, and an empty view as wide as the
 * button. The empty view keeps the title in the middle of the bar; without it the title would
 * stand off centre.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { GROWTH } from '../controls/TextGrowth'
import { Touchable } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useTheme, useThemedStyles } from '../theme/ThemeContext'

/** The title of a modal beside the button that closes it. */
export function PickerHeader({ title, onClose }: { title: string; onClose?: () => void }) {
  const t = useT()
  const { colors } = useTheme()
  const themed = useThemedStyles(styles)
  return (
    <View style={themed.row}>
      <Touchable accessibilityLabel={t('brv_label_close')} onPress={onClose} style={themed.side}>
        <LineIcon name="close" size={25} color={colors.palettes.blue5} />
      </Touchable>
      <View style={themed.middle}>
        <Text
          maxFontSizeMultiplier={GROWTH.narrow}
          accessibilityRole="header"
          text={title}
          size="size4"
          color="default"
        />
      </View>
      <View style={themed.side} />
    </View>
  )
}

/**
 * The widths have to add up to 100%, with both sides equal: on a bar 400 wide that is 40, 320 and
 * 40. Widening the button's side means taking twice as much from the middle.
 */
const styles = ({ colors }: Theme) =>
  ({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      paddingVertical: 10,
      backgroundColor: colors.background.default,
      borderBottomWidth: 0.5,
      borderBottomColor: '#B4C4D1',
    },
    side: { width: '10%', alignItems: 'center' },
    middle: { width: '80%', alignItems: 'center' },
  }) satisfies Record<string, ViewStyle>
