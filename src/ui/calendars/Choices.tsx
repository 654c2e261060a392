/*
 * Lays out texts as equally wide buttons in wrapping rows and marks the one that equals `value`.
 * The parent holds the value and hears presses through `onChoose`. Options that `isOpen` turns
 * down stay in their place, but are disabled and grey.
 */
import { View, type TextStyle } from 'react-native'
import { Text } from '../controls/Text'
import { GROWTH } from '../controls/TextGrowth'
import { Touchable } from '../controls/Touchable'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { gridButton } from './gridButton'
import { gridKeys } from './gridKeys'

export const CHOICE_HEIGHT = 44

type ChoicesProps = {
  label: string
  options: readonly string[]
  value: string
  /**
   * Sets the width of each option: 6 columns give each a sixth of the row, and the seventh option
   * wraps.
   */
  columns: number
  isOpen?: (option: string) => boolean
  onChoose: (option: string) => void
}

/** Short texts in rows, one of which is chosen. The Tab key stops once, the arrow keys lead on. */
export function Choices({ label, options, value, columns, isOpen = () => true, onChoose }: ChoicesProps) {
  const open = options.filter(isOpen)
  // The Tab key needs an option that can be used. With a value of "07" among "00", "05" and "10",
  // none matches and the first open one takes the stop; with none open there is no stop.
  const stop = open.includes(value) ? value : open[0]
  return (
    <View role="group" aria-label={label} {...gridKeys()} style={styles.rows}>
      {options.map((option) => (
        <Choice
          key={option}
          option={option}
          width={`${100 / columns}%`}
          isChosen={option === value}
          isOpen={open.includes(option)}
          isStop={option === stop}
          onChoose={onChoose}
        />
      ))}
    </View>
  )
}

type ChoiceProps = Pick<ChoicesProps, 'onChoose'> & {
  option: string
  width: `${number}%`
  isChosen: boolean
  isOpen: boolean
  isStop: boolean
}

function Choice({ option, width, isChosen, isOpen, isStop, onChoose }: ChoiceProps) {
  const themed = useThemedStyles(choiceStyles, { width, isChosen, isOpen })
  return (
    <Touchable
      {...gridButton(isChosen, isStop)}
      disabled={!isOpen}
      onPress={() => onChoose(option)}
      style={themed.place}
    >
      <View style={themed.pill}>
        <Text maxFontSizeMultiplier={GROWTH.narrow} text={option} size="size5" style={themed.text} />
      </View>
    </Touchable>
  )
}

const styles = { rows: { flexDirection: 'row', flexWrap: 'wrap' } } as const

type Look = Pick<ChoiceProps, 'width' | 'isChosen' | 'isOpen'>

const choiceStyles = ({ colors }: Theme, { width, isChosen, isOpen }: Look) => {
  const { white, blue3, gray2 } = colors.palettes
  // Being chosen outweighs being closed: a chosen option that is closed keeps its white text on
  // blue.
  const ownColor = isOpen ? colors.text.default : gray2
  // The place that takes the press is 44 high and the pill 36, which leaves 4 above and below it.
  return {
    place: { width, height: CHOICE_HEIGHT, alignItems: 'center', justifyContent: 'center' },
    pill: {
      minWidth: 44,
      height: 36,
      paddingHorizontal: 8,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 18,
      backgroundColor: isChosen ? blue3 : undefined,
    },
    text: { color: isChosen ? white : ownColor },
  } satisfies Record<string, TextStyle>
}
