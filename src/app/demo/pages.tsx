// Demonstration pages, as far as they are there: a title, and buttons in the header that change nothing.
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactElement, ReactNode } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { tell } from '@/platform/messages'
import { Link, PopupMenu, theme, useHeaderRight } from '@/ui'
import { later } from '../screen'

/**
 * Called while the module loads, once for each page, so `Content` stays the same component through
 * all renders. Made inside `DemoPage`, it could be a new type at each render, which React would
 * mount afresh.
 */
function page(title: string, headerButton: ReactElement) {
  const Content = later(title)
  return function DemoPage() {
    useHeaderRight(headerButton)
    return <Content />
  }
}

const TextButton = ({ text, message }: { text: string; message: string }) => (
  <Link text={text} size="size4" weight="bold" activeOpacity={1} onPress={() => tell(message)} />
)

type HeaderIconProps = { name: 'calendar-outline' | 'options-outline'; label: string }

const HeaderIcon = ({ name, label }: HeaderIconProps) => (
  <Ionicons name={name} size={25} color={theme.colors.palettes.blue5} accessibilityLabel={label} />
)

type FilterMenuProps = { title?: string; options: { id: string; title: string }[]; children: ReactNode }

/**
 * The default holds for an undefined title alone; an empty one would be kept. `rest` hands the
 * options and the children on to the menu.
 */
const FilterMenu = ({ title = 'Filter by', ...rest }: FilterMenuProps) => <PopupMenu title={title} {...rest} />

/**
 * Without a `title`, `title && t(title)` stays undefined and the menu falls back to "Filter by";
 * "brv_label_filter_by" is translated first.
 */
function StatisticsFilter({ title }: { title?: string }) {
  const t = useT()
  const options = [
    { id: 'due_date', title: t('brv_label_due_date') },
    { id: 'working_hours', title: t('brv_label_working_hours') },
  ]
  return (
    <View style={{ flexDirection: 'row', gap: 20 }}>
      <HeaderIcon name="calendar-outline" label="Calendar" />
      <FilterMenu title={title && t(title)} options={options}>
        <HeaderIcon name="options-outline" label="Filter by" />
      </FilterMenu>
    </View>
  )
}

/**
 * Fixed texts need no `t`, so one array outside the component serves every render.
 */
const PERIODS = [
  { id: 'this_week', title: 'This week' },
  { id: 'last_week', title: 'Last week' },
  { id: 'this_month', title: 'This month' },
  { id: 'last_month', title: 'Last month' },
]

const PeriodFilter = () => (
  <FilterMenu options={PERIODS}>
    <HeaderIcon name="calendar-outline" label="Filter by" />
  </FilterMenu>
)

/**
 * Has to stand below `TextButton` and above the `page` call that takes it: both are read while the
 * module loads, and a `const` can't be read before its own line has run.
 */
const save = <TextButton text="Save" message="save!" />

export const ManageGroups = page('Manage groups', save)
export const TalentStatistics = page('Statistics', <StatisticsFilter />)
export const InternalTalentsList = page('Internal talents', <PeriodFilter />)
export const ExetrnalTalentsList = page('External talents', <StatisticsFilter title="brv_label_filter_by" />)
