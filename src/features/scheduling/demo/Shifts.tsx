/*
 * Draws a scrolling list of the shifts in DEMO_SHIFTS, with a floating button that leads to the
 * page for a new one. Each row shows the times of the shift and below them two facts, the break
 * and the place. Unlike positions, the rows can't be touched.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { sentenceCase } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { ExampleNote, FloatingCircleButton, globalStyles, Page, Text, theme } from '@/ui'
import { DEMO_SHIFTS, type DemoShift } from './content'

/** Fixed content: shifts with their break and place. */
export const Shifts = () => (
  <View style={globalStyles.flex1}>
    <ExampleNote />
    <Page showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
      {DEMO_SHIFTS.map((shift) => (
        <ShiftsTabItem key={shift.id} item={shift} />
      ))}
    </Page>
    <FloatingCircleButton onPressEvent={() => navigate('New shift')} />
  </View>
)

/**
 * A text is a length without fixed times, so '1hr' is followed by its type in brackets. A span has
 * a start and an end instead: the third shift gives '1:00pm - 2:00pm'.
 */
const breakOf = ({ scheduleInfo: { type, duration } }: DemoShift) =>
  typeof duration === 'string' ? `${duration} (${sentenceCase(type)})` : `${duration.from} - ${duration.to}`

function ShiftsTabItem({ item }: { item: DemoShift }) {
  // Kept as literals, since Ionicons takes only names it knows. The icon is also the React key, so
  // a further fact needs an icon of its own.
  const facts = [
    { icon: 'cafe-outline', text: breakOf(item) },
    { icon: 'location-outline', text: item.location },
  ] as const
  return (
    <View style={styles.row}>
      <Text size="size4" weight="semibold" color="default" text={`${item.schedule.from} - ${item.schedule.to}`} />
      {facts.map(({ icon, text }) => (
        <View key={icon} style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
          <Ionicons aria-hidden name={icon} size={16} color={theme.colors.text.light2} />
          <Text size="size6" color="light2" text={text} />
        </View>
      ))}
    </View>
  )
}

const styles = {
  list: { padding: 0, paddingBottom: 96 },
  row: { ...globalStyles.borderBottom1, ...globalStyles.bgWhite, gap: 6, padding: 16 },
} satisfies Record<string, ViewStyle>
