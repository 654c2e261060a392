import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { ReadMore } from './ReadMore'
import { Text, type TextProps } from './Text'
import { useLargeTexts } from './TextGrowth'
import { NO_CONTROL, Touchable } from './Touchable'

export type ItemProps = {
  label?: string
  value?: string | number | null
  /** Stands in place of the value's text. */
  renderValue?: ReactNode
  /** "heading" shows the label alone. */
  type?: 'label' | 'heading'
  headingProps?: TextProps
  /** Shows the value with capitals at word starts. */
  capitalize?: boolean
  isPressable?: boolean
  onPress?: () => void
  /** The value holds a link or button that does the same: screen readers and keys then meet that one alone. */
  hasOwnControl?: boolean
  /** Long values are cut. */
  readMore?: boolean
  /** Whether a press shows a cut value whole. Without it that is so in rows that can be pressed. */
  canOpen?: boolean
  valueTextProps?: TextProps
  labelProps?: TextProps
  containerStyle?: StyleProp<ViewStyle>
}

const isObject = (value: unknown) => typeof value === 'object'

/** A label with its value beside it, or below it where texts are large. Without a value there is no row. */
export function Item(props: ItemProps) {
  const { label, value, renderValue, type, headingProps, labelProps, containerStyle } = props
  const { isPressable = false, onPress, hasOwnControl = false, readMore = true, canOpen = isPressable } = props
  const layout = useLargeTexts() ? BELOW : BESIDE
  if (type === 'heading') {
    return <Text accessibilityRole="header" size="size5" weight="bold" color="default" {...headingProps} text={label} />
  }
  if (!renderValue && (value === undefined || value === '')) return null
  if (isObject(label) || isObject(value)) return null

  const content = (
    <>
      <Text {...LABEL} {...labelProps} text={label} style={[layout.label, labelProps?.style]} />
      <View style={layout.value}>
        {renderValue || (
          <ReadMore
            capitalize={props.capitalize ?? true}
            {...props.valueTextProps}
            text={String(value)}
            startsOpen={!readMore}
            canOpen={readMore && canOpen}
          />
        )}
      </View>
    </>
  )
  if (!isPressable) return <View style={[layout.row, containerStyle]}>{content}</View>
  return (
    <Touchable
      onPress={onPress}
      hitSlop={4}
      style={[layout.row, containerStyle]}
      {...((hasOwnControl || !onPress) && NO_CONTROL)}
    >
      {content}
    </Touchable>
  )
}

const LABEL = { size: 'size6', weight: 'semibold', color: 'light' } as const

const BESIDE = {
  row: { flexDirection: 'row', alignItems: 'flex-start', paddingBottom: 12 },
  label: { width: '35%', paddingRight: 8 },
  value: { flex: 1, justifyContent: 'center' },
} as const

const BELOW = { row: { paddingBottom: 12 }, label: {}, value: {} } as const
