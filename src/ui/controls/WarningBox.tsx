/*
 * Draws a red-edged box with a warning sign, an optional title and the reasons. Repeated reasons
 * are dropped first, and how many remain decides whether they are plain text or a button that
 * opens and closes them. Whether they are open is remembered per list row, not per mounted box.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import globalStyles from '../theme/globalStyles'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { useRowState } from './rowAround'
import { Text } from './Text'
import { Touchable } from './Touchable'

type WarningBoxProps = { title?: string; reasons: string | readonly string[] }

/** Says why something failed or can't be done. Of several reasons it shows the first until it is pressed. */
export function WarningBox({ title, reasons }: WarningBoxProps) {
  const t = useT()
  // A box that a list reuses for another row reads as closed. If nothing is pressed there, going
  // back to the former row finds it open still.
  const [isExpanded, setIsExpanded] = useRowState(false)
  const themed = useThemedStyles(styles)
  // A single string is wrapped first, as a Set made of the string itself would hold its letters.
  // The Set keeps the order of first appearance, and its distinct values can serve as React keys
  // below.
  const distinct = [...new Set(typeof reasons === 'string' ? [reasons] : reasons)]
  // An empty list counts as short too: the area is then a disabled text without content.
  const isShort = distinct.length <= 1

  return (
    <View accessibilityRole="alert" style={themed.box}>
      <View style={themed.icon}>
        <Ionicons name="warning" size={35} color={themed.sign.color} />
      </View>
      <View style={themed.message}>
        {title ? <Text text={title} size="size5" weight="semibold" color="default" style={themed.title} /> : null}
        <Touchable
          accessibilityRole={isShort ? 'text' : 'button'}
          aria-expanded={isShort ? undefined : isExpanded}
          disabled={isShort}
          onPress={() => setIsExpanded(!isExpanded)}
          style={themed.reasons}
        >
          {isShort || isExpanded ? (
            distinct.map((reason) => (
              <Text key={reason} text={reason} size="size6" color="default" style={themed.reason} />
            ))
          ) : (
            <Text size="size6" color="default">
              {distinct[0]}....
              <Text size="size6" color="default" style={globalStyles.textDecorationSolidUnderline}>
                {t('brv_label_read_more')}
              </Text>
            </Text>
          )}
        </Touchable>
      </View>
    </View>
  )
}

/**
 * The sign entry is no style of a view: the render reads its colour for the icon.
 */
const styles = ({ colors }: Theme) =>
  ({
    box: {
      flexDirection: 'row',
      width: '100%',
      paddingVertical: 12,
      backgroundColor: colors.palettes.red1,
      borderWidth: 1,
      borderColor: 'red',
      borderRadius: 8,
    },
    icon: { width: '15%', alignItems: 'center', justifyContent: 'flex-start' },
    sign: { color: colors.palettes.red3 },
    message: { width: '85%', justifyContent: 'center', paddingHorizontal: 10 },
    title: { marginBottom: 10 },
    reasons: { alignItems: 'flex-start' },
    reason: { lineHeight: 20 },
  }) satisfies Record<string, TextStyle>
