/*
 * Lays out a wrapping row of buttons that acts as a radio group. The caller owns the choice: a
 * press only reports the id, and the frame changes colour once that id comes back as selected.
 * Null selects nothing, and pressing the chosen button reports it again rather than clearing it.
 */
import { View, type ViewStyle } from 'react-native'
import { GROWTH, Text, theme, Touchable } from '@/ui'

type ChoiceButtonsProps<Id extends string> = {
  options: readonly { id: Id; title: string }[]
  selected: string | null
  onSelect: (id: Id) => void
  /** How many stand side by side. */
  columns?: number
}

/** Framed buttons, of which one is chosen. */
export function ChoiceButtons<Id extends string>({ options, selected, onSelect, columns }: ChoiceButtonsProps<Id>) {
  // Two points are taken off each share to leave gaps, which space-between spreads out. Two
  // columns give 100 / 2 - 2 = 48%, leaving 4% between them; without columns, four options stand
  // in one row at 23% each.
  const width = `${100 / (columns ?? options.length) - 2}%` as const
  return (
    <View role="radiogroup" style={styles.row}>
      {options.map(({ id, title }) => (
        <Touchable
          key={id}
          role="radio"
          aria-checked={id === selected}
          hitSlop={2}
          onPress={() => onSelect(id)}
          style={[styles.button, { width }, id === selected && styles.chosen]}
        >
          <Text
            maxFontSizeMultiplier={GROWTH.narrow}
            size="size6"
            weight="semibold"
            color="default"
            align="center"
            text={title}
          />
        </Touchable>
      ))}
    </View>
  )
}

const { palettes, border } = theme.colors

const styles = {
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 12 },
  button: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 6,
    backgroundColor: palettes.white,
    borderWidth: 1,
    borderColor: border.default,
    borderRadius: 8,
  },
  chosen: { borderColor: palettes.blue3 },
} satisfies Record<string, ViewStyle>
