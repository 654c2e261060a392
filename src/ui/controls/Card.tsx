// The blocks of a card, gathered under the name `Card`.
import { StyleSheet, View, type ViewProps } from 'react-native'
import { theme } from '../theme/theme'

/**
 * Hides what overflows, so that blocks with a ground of their own don't stick out of the rounded
 * corners. A caller's `style` comes last and wins.
 */
export function CardWrapper({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[styles.wrapper, style]} />
}

export function CardHeader({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[styles.block, styles.rule, style]} />
}

/**
 * Can't see its neighbours, so the caller has to mark the last one; otherwise its rule lies right
 * above the card's bottom border.
 */
export function CardItem({ isLastItem = false, style, ...rest }: ViewProps & { isLastItem?: boolean }) {
  return <View {...rest} style={[styles.block, !isLastItem && styles.rule, style]} />
}

export function CardFooter({ style, ...rest }: ViewProps) {
  return <View {...rest} style={[styles.block, style]} />
}

const { palettes, border } = theme.colors

const styles = StyleSheet.create({
  wrapper: {
    overflow: 'hidden',
    backgroundColor: palettes.white,
    borderWidth: 1,
    borderColor: border.default,
    borderRadius: 8,
  },
  block: { paddingHorizontal: 8, paddingVertical: 10 },
  rule: { borderBottomWidth: 1, borderBottomColor: border.default },
})
