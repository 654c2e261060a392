// Choices in the headers: they change nothing on these pages.
import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, PopupMenu, theme, Touchable } from '@/ui'

/**
 * The icon carries no label itself: beside the filter it is hidden from screen readers, and in the
 * menu of periods its Touchable names it.
 */
const CALENDAR = <Ionicons name="calendar-outline" size={25} color={theme.colors.palettes.blue5} />
const FILTER = <Ionicons name="options-outline" size={25} color={theme.colors.palettes.blue5} />

const FILTER_BY = 'Filter by'

/** Its title is a key or a text. */
export function TalentStatisticsHeaderButton({ title = FILTER_BY }: { title?: string }) {
  const t = useT()
  // Built on each render because the titles need t, unlike PERIODS, whose texts are fixed.
  const options = [
    { id: 'due_date', title: t('brv_label_due_date') },
    { id: 'working_hours', title: t('brv_label_working_hours') },
  ]
  return (
    <View style={[globalStyles.row, globalStyles.gap20]}>
      <View aria-hidden>{CALENDAR}</View>
      <PopupMenu title={t(title)} options={options}>
        <Touchable accessibilityLabel={t(title)}>{FILTER}</Touchable>
      </PopupMenu>
    </View>
  )
}

/**
 * Passes a key where the default is plain text; both go through t.
 */
export const ExternalTalentsHeaderButton = () => <TalentStatisticsHeaderButton title="brv_label_filter_by" />

const PERIODS = [
  { id: 'this_week', title: 'This week' },
  { id: 'last_week', title: 'Last week' },
  { id: 'this_month', title: 'This month' },
  { id: 'last_month', title: 'Last month' },
]

/**
 * Here the calendar opens the menu, while beside the filter it is only a picture. Title and label
 * are used as they stand, without t.
 */
export const InternalTalentsListHeaderButton = () => (
  <PopupMenu title={FILTER_BY} options={PERIODS}>
    <Touchable accessibilityLabel={FILTER_BY}>{CALENDAR}</Touchable>
  </PopupMenu>
)
