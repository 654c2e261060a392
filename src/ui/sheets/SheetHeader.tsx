import type { ReactNode } from 'react'
import { useWindowDimensions, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Text, type TextProps } from '../controls/Text'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import { Touchable } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useTheme, useThemedStyles } from '../theme/ThemeContext'

export type SheetHeaderProps = {
  headerStyle?: StyleProp<ViewStyle>
  headerTitle?: string
  headerTitleStyle?: TextProps
  headerLeftIcon?: ReactNode
  /** Without it the left button closes the sheet. */
  headerLeftPress?: () => void
  headerLeftStyle?: StyleProp<ViewStyle>
  /** `renderHeaderLeft` stands in place of the left button. */
  showHeaderLeft?: boolean
  renderHeaderLeft?: ReactNode
  /** The right action's text, "Reset" without one; the name of `headerRightIcon` where that one is given. */
  headerRightTitle?: string
  /** Stands in place of the right action's text; an empty element hides the action. */
  headerRightIcon?: ReactNode
  onHeaderRightPress?: () => void
  headerRightStyle?: StyleProp<ViewStyle>
  /** `renderHeaderRight` stands in place of the right action. */
  showHeaderRight?: boolean
  renderHeaderRight?: ReactNode
  close: () => void
}

export function SheetHeader(props: SheetHeaderProps) {
  const { headerStyle, headerTitle, headerTitleStyle = { color: 'blue5' } } = props
  const themed = useHeaderStyles()
  return (
    <TextGrowth value={GROWTH.narrow}>
      <View style={[themed.header, headerStyle]}>
        {props.showHeaderLeft ? props.renderHeaderLeft : <LeftButton {...props} />}
        <View style={themed.middle}>
          <Text weight="regular" size="size4" style={themed.title} {...headerTitleStyle}>
            {headerTitle}
          </Text>
        </View>
        {props.showHeaderRight ? props.renderHeaderRight : <RightAction {...props} />}
      </View>
    </TextGrowth>
  )
}

function LeftButton({ headerLeftIcon, headerLeftPress, headerLeftStyle, close }: SheetHeaderProps) {
  const t = useT()
  const { colors } = useTheme()
  const themed = useHeaderStyles()
  return (
    <Touchable
      accessibilityLabel={t(headerLeftPress ? 'brv_label_back' : 'brv_label_close')}
      onPress={headerLeftPress ?? close}
      style={[themed.left, headerLeftStyle]}
    >
      {headerLeftIcon || <LineIcon name="close" size={26} color={colors.palettes.blue5} />}
    </Touchable>
  )
}

function RightAction({ headerRightTitle, headerRightIcon, onHeaderRightPress, headerRightStyle }: SheetHeaderProps) {
  const t = useT()
  const themed = useHeaderStyles()
  if (headerRightIcon && !onHeaderRightPress)
    return <View style={[themed.right, headerRightStyle]}>{headerRightIcon}</View>
  return (
    <Touchable
      accessibilityLabel={headerRightTitle || (headerRightIcon ? undefined : t('brv_label_reset'))}
      onPress={onHeaderRightPress}
      style={[themed.right, headerRightStyle]}
    >
      {headerRightIcon || (
        <Text size="size4" color="blue3" weight="semibold" numberOfLines={1} align="center">
          {headerRightTitle || t('brv_label_reset')}
        </Text>
      )}
    </Touchable>
  )
}

function useHeaderStyles() {
  const { height } = useWindowDimensions()
  // 8 % of the usual sheet's height, whatever the height of this one.
  return useThemedStyles(styles, { height: height * 0.85 * 0.08 })
}

const styles = ({ colors }: Theme, { height }: { height: number }) =>
  ({
    header: {
      flexDirection: 'row',
      width: '100%',
      // On small phones a title may take two lines.
      minHeight: height,
      borderBottomWidth: 1,
      borderBottomColor: colors.border.default,
      backgroundColor: colors.palettes.white,
    },
    left: { width: '20%', justifyContent: 'center', alignItems: 'flex-start', paddingLeft: 11.5 },
    middle: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 4 },
    title: { textAlign: 'center' },
    // Wider where the action's text is.
    right: { minWidth: '20%', justifyContent: 'center', alignItems: 'flex-end', paddingRight: 11.5 },
  }) satisfies Record<string, TextStyle>
