import Ionicons from '@expo/vector-icons/Ionicons'
import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Text, theme, Touchable } from '@/ui'

type MoreItemProps = {
  text?: string
  icon?: ComponentProps<typeof Ionicons>['name']
  onPress?: () => void
  lastItem?: boolean
}

export function MoreItem({ text = 'text here', icon, onPress, lastItem = false }: MoreItemProps) {
  return (
    <Touchable onPress={onPress} hitSlop={0} style={[styles.row, !lastItem && styles.line]}>
      {icon && <Ionicons name={icon} size={22} color={colors.palettes.blue5} aria-hidden />}
      <Text size="size5" color="default">
        {text}
      </Text>
    </Touchable>
  )
}

const { colors } = theme

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 52,
    paddingHorizontal: 16,
    backgroundColor: colors.palettes.white,
  },
  line: { borderBottomWidth: 1, borderBottomColor: colors.border.default },
})
