/*
 * Draws one pressable menu row with an optional icon and a divider below it, which lastItem
 * removes.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import type { ViewStyle } from 'react-native'
import { globalStyles, Text, theme, Touchable } from '@/ui'

/**
 * Everything is optional: without an icon the text moves to the left edge of the padding, and
 * without a text the placeholder default appears.
 */
type MoreItemProps = {
  text?: string
  icon?: ComponentProps<typeof Ionicons>['name']
  onPress?: () => unknown
  lastItem?: boolean
}

export function MoreItem({ text = 'text here', icon, onPress, lastItem = false }: MoreItemProps) {
  return (
    <Touchable onPress={onPress} hitSlop={0} style={[styles.row, !lastItem && globalStyles.borderBottom1]}>
      {icon && <Ionicons name={icon} size={22} color={blue5} aria-hidden />}
      <Text size="size5" color="default" text={text} />
    </Touchable>
  )
}

const { white, blue5 } = theme.colors.palettes

/**
 * minHeight and not height, so a row can grow with larger text.
 */
const styles = {
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 52,
    paddingHorizontal: 16,
    backgroundColor: white,
  },
} satisfies Record<string, ViewStyle>
