import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { withTime } from '@/api/helpers/time'
import { useT } from '@/i18n'
import type { DateChoice } from '@/platform/datePicker.shared'
import { FloatingTextInput } from '../inputs/FloatingTextInput'
import { useTheme } from '../theme/ThemeContext'
import { clamp, dateOf, readDay, readTime, textsOf, type Texts } from './choice'
import { Clock } from './Clock'
import { MonthAndYearPicker } from './MonthAndYearPicker'

type DateFieldsProps = {
  choice: DateChoice
  /** Null while what is typed can't be taken. */
  onChange: (date: Date | null) => void
  /** The Enter key in a field. */
  onSubmit: () => void
}

const FIELDS = [
  { part: 'day', label: 'brv_label_date', read: readDay, isOffBy: 'time' },
  { part: 'time', label: 'brv_label_time', read: readTime, isOffBy: 'date' },
] as const

/** A date and a time to type, or to choose from what stands below the field that has the attention. */
export function DateFields({ choice, onChange, onSubmit }: DateFieldsProps) {
  const t = useT()
  const { palettes, border } = useTheme().colors
  const { mode, value, title } = choice
  const [texts, setTexts] = useState(() => textsOf(value))
  const [part, setPart] = useState<keyof Texts>(mode === 'time' ? 'time' : 'day')

  // What is chosen below stands in for what can't be read, and keeps to the limits.
  const start = textsOf(value)
  const known = { day: readDay(texts.day) || start.day, time: readTime(texts.time) || start.time }

  const follow = (next: Texts) => {
    const day = readDay(next.day)
    if (!choice.follow || !day || next.time !== texts.time) return next
    const date = choice.follow(withTime(day, known.time), withTime(known.day, known.time))
    return { ...next, time: textsOf(date).time }
  }
  const change = (typed: Texts) => {
    const next = follow(typed)
    setTexts(next)
    onChange(dateOf(next, mode, choice))
  }

  const choose = (chosen: Partial<Texts>) => {
    const { day, time } = { ...known, ...chosen }
    change(textsOf(clamp(withTime(day, time), choice)))
  }

  const isBeyondLimits = dateOf(known, mode, choice) === null
  return (
    <View style={styles.column}>
      <View style={styles.fields}>
        {FIELDS.filter(({ isOffBy }) => isOffBy !== mode).map((field) => {
          const isWrong = isBeyondLimits || !field.read(texts[field.part])
          const borderColor = field.part === part ? palettes.blue3 : border.default
          return (
            <FloatingTextInput
              key={field.part}
              label={(mode !== 'datetime' && title) || t(field.label)}
              value={texts[field.part]}
              onChangeText={(text) => change({ ...texts, [field.part]: text })}
              onFocus={() => setPart(field.part)}
              onSubmitEditing={onSubmit}
              selectTextOnFocus
              // A finger chooses below, where a keyboard on the screen would be in its way.
              inputMode="none"
              aria-invalid={isWrong}
              wrapperStyle={styles.field}
              inputContainerStyle={{ borderColor: isWrong ? border.error : borderColor }}
            />
          )
        })}
      </View>
      <View style={styles.choices}>
        {part === 'day' ? (
          <MonthAndYearPicker day={known.day} limits={choice} onChange={(day) => choose({ day })} />
        ) : (
          <Clock {...known} limits={choice} onChange={(time) => choose({ time })} />
        )}
      </View>
    </View>
  )
}

const styles = {
  column: { paddingHorizontal: 16, gap: 8 },
  fields: { flexDirection: 'row', gap: 12 },
  field: { flex: 1 },
  // As high as the longest month, so that nothing moves under the finger.
  choices: { height: 340 },
} satisfies Record<string, ViewStyle>
