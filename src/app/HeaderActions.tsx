// Buttons on the right of the headers of the demonstration pages. None of them changes anything yet.
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { Link, PopupMenu, useTheme } from '@/ui'

type Filter = { id: string; title: string }

/**
 * Makes a component, not an element, so it is called once per button at module level. Called
 * during a render, it would yield a new component type each time, and React would mount the button
 * anew.
 */
const textAction = (text: string, message: string) =>
  function TextAction() {
    return <Link text={text} size="size4" weight="bold" activeOpacity={1} onPress={() => tell(message)} />
  }

export const SaveButton = textAction('Save', 'save!')
export const AddButton = textAction('Add', 'add!')

type IconProps = { name: 'calendar-outline' | 'options-outline'; label: string }

/**
 * An icon has no text of its own, so `label` is what a screen reader announces.
 */
function HeaderIcon({ name, label }: IconProps) {
  const { colors } = useTheme()
  return <Ionicons name={name} size={25} color={colors.palettes.blue5} accessibilityLabel={label} />
}

/**
 * `children` is what the menu is opened from, here an icon.
 */
function FilterMenu({ options, children }: { options: Filter[]; children: ReactNode }) {
  return (
    <PopupMenu title="Filter by" options={options}>
      {children}
    </PopupMenu>
  )
}

export function StatisticsFilter() {
  const t = useT()
  // Built during the render because the titles go through `t`; the literal ones in `PERIODS` can
  // stay outside.
  const options = [
    { id: 'due_date', title: t('brv_label_due_date') },
    { id: 'working_hours', title: t('brv_label_working_hours') },
  ]
  // Only the second icon opens a menu; the calendar stands outside `FilterMenu` and has no press
  // handler.
  return (
    <View style={{ flexDirection: 'row', gap: 20 }}>
      <HeaderIcon name="calendar-outline" label="Calendar" />
      <FilterMenu options={options}>
        <HeaderIcon name="options-outline" label="Filter by" />
      </FilterMenu>
    </View>
  )
}

const PERIODS = [
  { id: 'this_week', title: 'This week' },
  { id: 'last_week', title: 'Last week' },
  { id: 'this_month', title: 'This month' },
  { id: 'last_month', title: 'Last month' },
]

export const PeriodFilter = () => (
  <FilterMenu options={PERIODS}>
    <HeaderIcon name="calendar-outline" label="Filter by" />
  </FilterMenu>
)
