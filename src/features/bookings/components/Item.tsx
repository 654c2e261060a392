import { useState, type ReactNode } from 'react'
import { View, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { Text, Touchable } from '@/ui'
import type { TextProps } from '@/ui/controls/Text'
import { NO_CONTROL } from '@/ui/controls/Touchable'

type ItemProps = {
  label?: string | null
  value?: string | number | null
  /** A ready-made right column in place of `value`. */
  renderValue?: ReactNode
  /** Shows the value with capitals at word starts. */
  capitalize?: boolean
  /** A heading shows only its label. */
  type?: 'label' | 'heading'
  isPressable?: boolean
  onPress?: () => void
  /** The value holds a link or button that does the same: screen readers and keys then meet that one alone. */
  hasOwnControl?: boolean
  textProps?: TextProps
}

/** One fact of a booking: what it is and its value. Without a value there is no row. */
export function Item(props: ItemProps) {
  const { label, value, renderValue, type = 'label', isPressable = false, onPress, hasOwnControl = false } = props
  if (type === 'heading') {
    return <Text accessibilityRole="header" text={label} size="size5" weight="bold" color="default" />
  }
  if (!renderValue && (value ?? '') === '') return null

  const content = (
    <>
      <Text {...LOOK} color="light" text={label} style={styles.label} />
      <View style={styles.value}>{renderValue || <Value {...props} />}</View>
    </>
  )
  if (!isPressable) return <View style={styles.row}>{content}</View>
  return (
    <Touchable onPress={onPress} hitSlop={4} style={styles.row} {...(hasOwnControl && NO_CONTROL)}>
      {content}
    </Touchable>
  )
}

const SHORT = 40
const LINES = 2

/** Long values are cut until they are pressed. */
function Value({ value, capitalize = true, textProps }: ItemProps) {
  const t = useT()
  const [isExpanded, setIsExpanded] = useState(false)
  const text = String(value)
  const isLong = text.length > SHORT || text.split('\n').length > LINES
  const isCut = text.length > SHORT && !isExpanded

  const shown = (
    <Text
      {...LOOK}
      numberOfLines={isExpanded ? 50 : LINES}
      {...textProps}
      style={[capitalize && styles.capitals, textProps?.style]}
    >
      {isCut ? `${text.slice(0, SHORT)}....` : text}
      {isCut ? <Text {...LOOK} text={t('brv_label_read_more')} style={styles.more} /> : null}
    </Text>
  )
  if (!isLong) return shown
  return (
    <Touchable aria-expanded={isExpanded} hitSlop={4} onPress={() => setIsExpanded(!isExpanded)}>
      {shown}
    </Touchable>
  )
}

const LOOK = { size: 'size6', weight: 'semibold', color: 'default' } as const

const styles = {
  row: { flexDirection: 'row', marginTop: 8 },
  label: { width: '35%' },
  value: { flex: 1, justifyContent: 'center' },
  capitals: { textTransform: 'capitalize' },
  more: { textDecorationLine: 'underline', textTransform: 'none' },
} satisfies Record<string, TextStyle>
