/*
 * Splits a time such as "09:30" into two grids of choices, and joins a press in either with the
 * other half of the time. The parent holds the time, and gets the whole text back through
 * `onChange`.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Text } from '../controls/Text'
import { isOpenBetween, type Limits, type Texts } from './choice'
import { Choices } from './Choices'

const two = (count: number) => String(count).padStart(2, '0')
const HOURS = Array.from({ length: 24 }, (_, hour) => two(hour))
const FIVES = Array.from({ length: 12 }, (_, index) => two(index * 5))

type ClockProps = Texts & { limits: Limits; onChange: (time: string) => void }

/** The hours of the day, and every fifth minute. */
export function Clock({ day, time, limits, onChange }: ClockProps) {
  const t = useT()
  // An empty time gives two empty strings, so no option is marked as chosen.
  const [hour = '', minute = ''] = time.split(':')
  const parts = [
    {
      label: t('brv_label_hours'),
      options: HOURS,
      value: hour,
      // An hour is judged by its whole span, from its first minute to its last.
      isOpen: (option: string) => isOpenBetween(day, `${option}:00`, `${option}:59`, limits),
      onChoose: (option: string) => onChange(`${option}:${minute}`),
    },
    {
      label: t('brv_label_minutes'),
      options: FIVES,
      value: minute,
      // A minute is judged as a single moment within the chosen hour, so other minutes may open
      // when the hour changes.
      isOpen: (option: string) => isOpenBetween(day, `${hour}:${option}`, `${hour}:${option}`, limits),
      onChoose: (option: string) => onChange(`${hour}:${option}`),
    },
  ]
  return parts.map((part) => (
    <View key={part.label}>
      <Text text={part.label} size="size7" weight="semibold" color="gray5" style={styles.heading} />
      <Choices columns={6} {...part} />
    </View>
  ))
}

const styles = { heading: { paddingTop: 8, textTransform: 'capitalize' } } as const
