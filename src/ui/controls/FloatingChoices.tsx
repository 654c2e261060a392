/*
 * Opens and closes a column of choices above a round toggle. `isOpen` is what the user wants,
 * while `isPresent` keeps the column mounted until it has moved out. `Emerging` turns the one into
 * movement, and `choose` closes the column before it runs the choice.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { use, useState, type ComponentProps, type ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { useCorner } from '../hooks/useCorner'
import { Moving } from '../motion/Moving'
import { MOVE } from '../motion/Moving.shared'
import { IsOnTop } from '../overlay/Layer'
import { useOpening } from '../overlay/useOpening'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { LineIcon } from './LineIcon'
import { Text } from './Text'
import { Touchable } from './Touchable'

type FloatingChoice = {
  /**
   * Also the key and the spoken label, so no two choices may share one.
   */
  title: string
  /** Without one, a plus sign. */
  icon?: ComponentProps<typeof Ionicons>['name']
  onPress: () => void
}

/** From the bottom up. */
type FloatingChoicesProps = { choices: readonly FloatingChoice[] }

/** A round button in the corner, out of which come the things that can be added. They go when something opens above. */
export function FloatingChoices({ choices }: FloatingChoicesProps) {
  const t = useT()
  const isOnTop = use(IsOnTop)
  const [isOpen, setIsOpen] = useState(false)
  // Follows `isOpen` with a delay: were the column tied to `isOpen` itself, it would vanish at
  // once instead of moving out.
  const isPresent = useOpening(isOpen, MOVE) > 0
  const corner = useCorner(15)
  const themed = useThemedStyles(styles, { isOpen })
  // Set while rendering, so React renders again before anything is shown open. The check of
  // `isOpen` ends this after one round.
  if (isOpen && !isOnTop) setIsOpen(false)

  /** On its way out a choice does nothing, but still catches the second tap of a double one. */
  const choose = (choice: FloatingChoice) => {
    if (!isOpen) return
    // Closing comes first, so the column goes even if `onPress` throws.
    setIsOpen(false)
    choice.onPress()
  }

  return (
    <>
      <Touchable
        accessibilityLabel={t(isOpen ? 'brv_label_close' : 'brv_label_add')}
        aria-expanded={isOpen}
        activeOpacity={0.8}
        onPress={() => setIsOpen(!isOpen)}
        style={[themed.toggle, corner]}
      >
        <LineIcon name={isOpen ? 'close' : 'add'} color={themed.sign.color} />
      </Touchable>
      {isPresent ? (
        <Emerging isOut={isOpen} style={[themed.choices, corner, { bottom: corner.bottom + ABOVE_TOGGLE }]}>
          {choices.map((choice) => (
            <Touchable
              key={choice.title}
              accessibilityLabel={choice.title}
              onPress={() => choose(choice)}
              style={themed.choice}
            >
              {choice.icon ? (
                <Ionicons name={choice.icon} size={20} color={themed.title.color} />
              ) : (
                <LineIcon name="add" size={20} color={themed.title.color} />
              )}
              <Text size="size6" weight="semibold" numberOfLines={1} text={choice.title} style={themed.title} />
            </Touchable>
          ))}
        </Emerging>
      ) : null}
    </>
  )
}

type EmergingProps = { isOut: boolean; style: StyleProp<ViewStyle>; children: ReactNode }

/**
 * Is drawn at `IN` first and goes to `OUT` only once it is laid out, since a movement needs a
 * place to start from. After that `isOut` alone decides, so it can turn round halfway. Each new
 * mount starts at `IN` again. With `box-none`, touches between the choices reach what lies
 * beneath.
 */
function Emerging({ isOut, style, children }: EmergingProps) {
  const [isLaidOut, setIsLaidOut] = useState(false)
  return (
    <Moving pointerEvents="box-none" onLayout={() => setIsLaidOut(true)} style={[style, isOut && isLaidOut ? OUT : IN]}>
      {children}
    </Moving>
  )
}

const OUT: ViewStyle = { opacity: 1, transform: [{ translateY: 0 }] }
const IN: ViewStyle = { opacity: 0, transform: [{ translateY: 24 }] }

const SIZE = 56
/**
 * Counted from the toggle's bottom edge: 56 for the toggle and 24 of free space make 80. With a
 * corner 15 from the bottom, the column starts at 95.
 */
const ABOVE_TOGGLE = SIZE + 24

/**
 * The toggle swaps its colours when open, white ground for blue. `sign` is never applied as a
 * style, its colour is just read for the icon. `column-reverse` puts the first choice lowest, next
 * to the toggle.
 */
const styles = ({ colors }: Theme, { isOpen }: { isOpen: boolean }) => {
  const { white, blue3 } = colors.palettes
  const floating: ViewStyle = {
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 3px 10px rgba(0,0,0,0.25)',
  }
  return {
    toggle: { ...floating, width: SIZE, height: SIZE, borderRadius: SIZE / 2, backgroundColor: isOpen ? white : blue3 },
    sign: { color: isOpen ? colors.text.default : white },
    choices: { left: 15, flexDirection: 'column-reverse', alignItems: 'flex-end', gap: 35 },
    choice: {
      ...floating,
      flexDirection: 'row',
      gap: 8,
      maxWidth: '100%',
      minHeight: 40,
      paddingHorizontal: 16,
      borderRadius: 20,
      backgroundColor: blue3,
    },
    title: { flexShrink: 1, color: white },
  } satisfies Record<string, TextStyle>
}
