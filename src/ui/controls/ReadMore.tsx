import { useState } from 'react'
import { useT } from '@/i18n'
import { Text, type TextProps } from './Text'
import { Touchable } from './Touchable'

type ReadMoreProps = Omit<TextProps, 'text' | 'children'> & {
  text: string
  startsOpen?: boolean
  /** False leaves it as it starts. */
  canOpen?: boolean
  capitalize?: boolean
}

const SHORT = 40
const LINES = 2
const MOST_LINES = 50

/** A long text is cut until it is pressed. */
export function ReadMore(props: ReadMoreProps) {
  const { text, startsOpen = false, canOpen = true, capitalize = false, style, ...rest } = props
  const t = useT()
  const [isOpen, setIsOpen] = useState(startsOpen)
  const isCut = text.length > SHORT && !isOpen
  const isLong = text.length > SHORT || text.split('\n').length > LINES
  const shown = (
    <Text {...LOOK} numberOfLines={isOpen ? MOST_LINES : LINES} {...rest} style={[capitalize && CAPITALS, style]}>
      {isCut ? `${text.slice(0, SHORT)}....` : text}
      {isCut ? <Text {...LOOK} text={t('brv_label_read_more')} style={MORE} /> : null}
    </Text>
  )
  if (!isLong || !canOpen) return shown
  return (
    <Touchable aria-expanded={isOpen} hitSlop={4} onPress={() => setIsOpen(!isOpen)}>
      {shown}
    </Touchable>
  )
}

const LOOK = { size: 'size6', weight: 'semibold', color: 'default' } as const
const CAPITALS = { textTransform: 'capitalize' } as const
const MORE = { textTransform: 'none', textDecorationLine: 'underline' } as const
