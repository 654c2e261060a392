/*
 * Draws one row of a label and its value, or a heading, or nothing. `Item` decides which of these
 * it is and whether the row can be pressed; `Value` writes the text and holds the state of being
 * opened, so each row opens by itself. A `renderValue` takes the place of `Value`, and with it of
 * the cutting.
 */
import { useState, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Text, type TextProps } from '../../controls/Text'
import { Touchable } from '../../controls/Touchable'

type ItemProps = {
  label?: string
  value?: string | number | null
  /** Stands in place of the value's text. */
  renderValue?: ReactNode
  /** "heading" shows the label alone. */
  type?: 'label' | 'heading'
  headingProps?: TextProps
  capitalize?: boolean
  /** Only a row that can be pressed lets its value be opened. */
  isPressable?: boolean
  /**
   * Has no effect unless `isPressable` is set, as the row is a plain view otherwise.
   */
  onPress?: () => void
  /** Long values are cut until they are pressed. */
  readMore?: boolean
  /**
   * Spread after the defaults of the value's text, so it can replace its size, number of lines or
   * press handler. Its style is added to the default one.
   */
  valueTextProps?: TextProps
  labelProps?: TextProps
  containerStyle?: StyleProp<ViewStyle>
}

/**
 * True for null as well, since `typeof null` is "object".
 */
const isObject = (value: unknown) => typeof value === 'object'

/** A label with its value beside it. Without a value there is no row. */
export function Item(props: ItemProps) {
  const { label, value, renderValue, type, isPressable = false, onPress, labelProps, containerStyle } = props
  if (type === 'heading')
    return <Text size="size5" weight="bold" color="default" {...props.headingProps} text={label} />
  // Compares with undefined and the empty text instead of testing for falsy, so that a value of 0
  // keeps its row.
  if (!renderValue && (value === undefined || value === '')) return null
  // A null value ends here, even when `renderValue` is given.
  if (isObject(label) || isObject(value)) return null

  const content = (
    <>
      <Text
        size="size6"
        weight="semibold"
        color="light"
        {...labelProps}
        text={label}
        style={[LABEL, labelProps?.style]}
      />
      <View style={VALUE}>{renderValue || <Value {...props} />}</View>
    </>
  )
  return isPressable ? (
    <Touchable onPress={onPress} style={[ROW, containerStyle]}>
      {content}
    </Touchable>
  ) : (
    <View style={[ROW, containerStyle]}>{content}</View>
  )
}

const SHORT = 40

function Value({ value, capitalize = true, isPressable = false, readMore = true, valueTextProps }: ItemProps) {
  const t = useT()
  // `readMore` is read at the first render alone. When false, the text starts open and gets no
  // press handler, so it stays whole.
  const [isExpanded, setIsExpanded] = useState(!readMore)
  const text = String(value)
  // 40 characters are shown whole; 41 are cut to the first 40, with dots and the "read more" text
  // behind them.
  const isCut = !isExpanded && text.length > SHORT
  return (
    <Text
      size="size6"
      weight="semibold"
      color="default"
      numberOfLines={isExpanded ? 50 : 2}
      onPress={isPressable && readMore ? () => setIsExpanded(!isExpanded) : undefined}
      {...valueTextProps}
      style={[capitalize && CAPITALS, valueTextProps?.style]}
    >
      {isCut ? `${text.slice(0, SHORT)}....` : text}
      {isCut ? <Text {...MORE} text={t('brv_label_read_more')} /> : null}
    </Text>
  )
}

const ROW = { flexDirection: 'row', alignItems: 'flex-start', paddingBottom: 12 } as const
const LABEL = { width: '35%' } as const
const VALUE = { flex: 1 } as const
const CAPITALS = { textTransform: 'capitalize' } as const
/**
 * Nested text inherits the style around it, so the capitals have to be switched off here.
 */
const MORE = {
  size: 'size6',
  weight: 'semibold',
  color: 'default',
  style: { textTransform: 'none', textDecorationLine: 'underline' },
} as const
