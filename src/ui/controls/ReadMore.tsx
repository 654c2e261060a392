import { useLanguage, useT } from '@/i18n'
import { useRowState } from './rowAround'
import { Text, type TextProps } from './Text'
import { Touchable } from './Touchable'

type ReadMoreProps = Omit<TextProps, 'text' | 'children'> & {
  text: string
  startsOpen?: boolean
  /** False leaves it as it starts. */
  canOpen?: boolean
  /** Begins with a capital, in English each word. */
  capitalize?: boolean
}

const SHORT = 40
const LINES = 2
/** A character as people see it: with its accents and skin colour, a flag, or emojis that are joined into one. */
const CHARACTERS =
  /[\u{1F1E6}-\u{1F1FF}]{2}|.(?:\u200D.|[\u0300-\u036F\uFE0F\u20E3\u{1F3FB}-\u{1F3FF}\u{E0020}-\u{E007F}])*/gsu

/** A long text is cut until it is pressed. */
export function ReadMore(props: ReadMoreProps) {
  const { text: given, startsOpen = false, canOpen = true, capitalize = false, style, ...rest } = props
  const t = useT()
  const hasCapitals = useLanguage() === 'en'
  const text = capitalize && !hasCapitals ? given.charAt(0).toUpperCase() + given.slice(1) : given
  const [isOpen, setIsOpen] = useRowState(startsOpen)
  const characters = (text.length > SHORT && text.match(CHARACTERS)) || []
  const isCut = characters.length > SHORT && !isOpen
  const isLong = characters.length > SHORT || text.split('\n').length > LINES
  const shown = (
    <Text
      {...LOOK}
      numberOfLines={isOpen ? undefined : LINES}
      {...rest}
      style={[capitalize && hasCapitals && CAPITALS, style]}
    >
      {isCut ? `${characters.slice(0, SHORT).join('')}....` : text}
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
