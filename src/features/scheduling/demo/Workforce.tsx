/*
 * Shows one text box for each weekday, with the number already known as its placeholder. What is
 * typed is kept apart from what was known, and only in this component. Known numbers are drawn in
 * the colour of typed text, so they look like real values, while the 0 of a new position is paler.
 */
import { useState } from 'react'
import { TextInput, View, type TextStyle } from 'react-native'
import { globalStyles, Text, theme } from '@/ui'
import { WEEKDAYS, type DemoPosition } from './content'

type WorkforceProps = {
  /** What is known already. It shows until something else is typed. */
  needed?: DemoPosition['workforceNeedPerDay']
}

/** How many people each day of the week needs. Any text is taken. */
export function Workforce({ needed = [] }: WorkforceProps) {
  // Holds only the days that were typed in. A missing day still shows its known number, while an
  // empty text means that the box was cleared: with 62 known for Wed, typing 7 and deleting it
  // leaves the box blank. Known numbers are found by index, so they must follow the order of
  // WEEKDAYS.
  const [typed, setTyped] = useState<Partial<Record<string, string>>>({})
  return (
    <View style={globalStyles.gap8}>
      <Text role="heading" size="size6" weight="semibold" color="default" text="Base workforce required" />
      <View style={styles.row}>
        {WEEKDAYS.map((day, index) => (
          <View key={day} style={styles.day}>
            <Text size="size7" weight="semibold" color="light2" text={day} />
            <TextInput
              accessibilityLabel={day}
              value={typed[day] ?? ''}
              onChangeText={(text) => setTyped({ ...typed, [day]: text })}
              // Whoever empties the box takes back what was known.
              placeholder={typed[day] === '' && needed.length ? '' : String(needed[index]?.workforce ?? 0)}
              placeholderTextColor={needed.length ? theme.colors.text.default : theme.colors.text.light}
              style={styles.box}
            />
          </View>
        ))}
      </View>
    </View>
  )
}

const { colors, typography } = theme

const styles = {
  row: { flexDirection: 'row', gap: 6 },
  day: { flex: 1, alignItems: 'center', gap: 4 },
  box: {
    width: '100%',
    height: 44,
    textAlign: 'center',
    color: colors.text.default,
    fontFamily: typography.family.nunito.semibold,
    fontSize: typography.size.size6,
    backgroundColor: colors.palettes.white,
    borderWidth: 1,
    borderColor: colors.border.default,
    borderRadius: 6,
  },
} satisfies Record<string, TextStyle>
