import { Text, type TextProps } from './Text'

/** The right part of a row with a label and its value. */
export function ItemValue({ numberOflines, style, ...rest }: TextProps & { numberOflines?: number }) {
  return (
    <Text
      size="size6"
      weight="semibold"
      color="default"
      numberOfLines={numberOflines}
      {...rest}
      style={[WIDTH, style]}
    />
  )
}

const WIDTH = { width: '65%' } as const
