import type { ReactNode } from 'react'
import { Text, type TextProps } from './Text'

/** The left part of a row with a label and its value. */
export function ItemLabel({ children, textProps }: { children?: ReactNode; textProps?: TextProps }) {
  return (
    <Text
      size="size6"
      weight="semibold"
      color="light"
      numberOfLines={1}
      ellipsizeMode="tail"
      style={WIDTH}
      {...textProps}
    >
      {children}
    </Text>
  )
}

const WIDTH = { width: '35%' } as const
