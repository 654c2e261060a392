/*
 * Lays out a bar with a centred title, a back button on the left and, if it has a text, an action
 * on the right. Going back runs through `useWayBack`, so filled-in forms are asked about here as
 * in a stack's header. The bar has a fixed height, which is why the texts inside are given the
 * narrow growth limit. Whether the action is busy is decided by the caller.
 */
import { ActivityIndicator, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { useWayBack, type BackRoute } from './HeaderLeft'
import { LineIcon } from './LineIcon'
import { Text } from './Text'
import { GROWTH, TextGrowth } from './TextGrowth'
import { Touchable } from './Touchable'

type NavHeaderProps = {
  /** Where the chevron leads. */
  routeName: BackRoute
  label?: string
  /** The text of an action on the right. */
  headerRight?: string
  headerRightPress?: () => unknown
  /**
   * Concerns the action alone: it is disabled and shows a spinner in place of its text, while its
   * label stays for screen readers. The way back remains open.
   */
  loading?: boolean
  style?: StyleProp<ViewStyle>
}

/** A header drawn inside a screen. */
export function NavHeader({ routeName, label, headerRight, headerRightPress, loading = false, style }: NavHeaderProps) {
  const t = useT()
  const themed = useThemedStyles(styles)
  const leadBack = useWayBack(routeName)
  return (
    <TextGrowth value={GROWTH.narrow}>
      <View style={[themed.bar, style]}>
        <Text
          accessibilityRole="header"
          text={label}
          size="size4"
          numberOfLines={1}
          align="center"
          style={themed.title}
        />
        <Touchable accessibilityLabel={t('brv_label_back')} onPress={leadBack} style={themed.back}>
          <LineIcon name="chevron-left" size={30} color={themed.title.color} />
        </Touchable>
        {headerRight ? (
          <Touchable
            accessibilityLabel={headerRight}
            aria-busy={loading}
            disabled={loading}
            onPress={headerRightPress}
            style={themed.action}
          >
            {loading ? (
              <ActivityIndicator aria-hidden size="small" color={themed.title.color} style={themed.spinner} />
            ) : (
              <Text text={headerRight} size="size4" color="primary" style={themed.actionText} />
            )}
          </Touchable>
        ) : null}
      </View>
    </TextGrowth>
  )
}

/**
 * Both buttons are placed absolutely, so the title is centred in the full width and doesn't move
 * when the action appears or its text changes. The title's colour is also read for the chevron and
 * the spinner, so changing it here recolours all three.
 */
const styles = ({ colors }: Theme) =>
  ({
    bar: { width: '100%', height: 40, justifyContent: 'center' },
    back: { position: 'absolute', left: 0 },
    title: { left: -16, color: colors.palettes.blue5 },
    action: { position: 'absolute', right: 15 },
    actionText: { marginRight: 15 },
    spinner: { marginRight: 20 },
  }) satisfies Record<string, TextStyle>
