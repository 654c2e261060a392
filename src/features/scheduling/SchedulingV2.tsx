/*
 * Puts the scheduling tabs under one shared week and keeps the app header in step with the tab
 * that is selected. Pages holds the selected tab and the open overlay; the header's icons open an
 * overlay through the setter that it passes down, and the overlays close themselves through the
 * same state.
 */
import { useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, TabBar, TabPage, useHeaderLeft, useHeaderRight } from '@/ui'
import { Boards } from './board/Boards'
import { SchedulingFilter } from './board/SchedulingFilter'
import { SchedulingMoreOptionMenu } from './board/SchedulingMoreOptionMenu'
import { Positions } from './demo/Positions'
import { Shifts } from './demo/Shifts'
import { Talents } from './demo/Talents'
import { BoardHeaderLeft, HeaderIcons, HeaderTitle } from './headers'
import { LocationsManager } from './locations/LocationsManager'
import { Provider, useSchedulingCtx } from './SchedulingContext'

/**
 * Tab bar, pages and header all read this list, so a new tab needs only an entry here. The keys
 * also form the Tab type, and the icons are those that the header shows for that tab.
 */
const TABS = [
  { key: 'board', title: 'Board', Content: Boards, icons: ['search', 'filter', 'more'] },
  { key: 'talents', title: 'Talents', Content: Talents, icons: ['search', 'filter'] },
  { key: 'shifts', title: 'Shifts', Content: Shifts, icons: [] },
  { key: 'positions', title: 'Positions', Content: Positions, icons: ['search'] },
  { key: 'locations', title: 'Locations', Content: LocationsManager, icons: [] },
] as const

type Tab = (typeof TABS)[number]

/** The tab "Scheduling": the board of the week, and what belongs to it. */
export const SchedulingV2 = () => (
  <Provider>
    <Pages />
  </Provider>
)

/**
 * Apart from SchedulingV2 because the header needs the week's context, which throws unless a
 * Provider stands above the component that asks.
 */
function Pages() {
  const { width } = useWindowDimensions()
  const [tab, setTab] = useState<Tab['key']>('board')
  // One value for both overlays, so they can't be open together.
  const [overlay, setOverlay] = useState<'filter' | 'more' | null>(null)
  const close = () => setOverlay(null)
  useTabHeader(tab, setOverlay)
  return (
    <View style={globalStyles.container}>
      <TabBar tabs={TABS} selected={tab} onSelect={setTab} minTabWidth={width / 4.5} />
      <View style={globalStyles.flex1}>
        {TABS.map(({ key, Content }) => (
          <TabPage key={key} isShown={key === tab}>
            <Content />
          </TabPage>
        ))}
      </View>
      <SchedulingMoreOptionMenu show={overlay === 'more'} onClose={close} />
      <SchedulingFilter show={overlay === 'filter'} onClose={close} />
    </View>
  )
}

function useTabHeader(selected: Tab['key'], openOverlay: (overlay: 'filter' | 'more') => void) {
  const t = useT()
  const schedCtx = useSchedulingCtx()
  const { title, icons } = TABS.find(({ key }) => key === selected) ?? TABS[0]
  // Only the locations tab has a heading that differs from its title in the bar.
  const heading = selected === 'locations' ? t('brv_label_locations_manager') : title
  // The board gets the week's state as a prop, while the other tabs show plain text.
  useHeaderLeft(selected === 'board' ? <BoardHeaderLeft schedCtx={schedCtx} /> : <HeaderTitle text={heading} />)
  const onPress = { filter: () => openOverlay('filter'), more: () => openOverlay('more') }
  useHeaderRight(<HeaderIcons icons={icons} onPress={onPress} />)
}
