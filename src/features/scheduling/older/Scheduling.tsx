/*
 * Switches between the board and three plain text pages by the tab key held in state. A key found
 * in PAGES draws TextPage with the label and icons of that entry, and the remaining key, 'board',
 * draws Board. The page that is drawn fills both sides of the header.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, TabBar, Text, useHeaderLeft, useHeaderRight } from '@/ui'
import { HeaderIcons, HeaderTitle, type HeaderIcon } from '../headers'
import { Board } from './Board'

type Page = { key: string; title: string; label: string; icons: readonly HeaderIcon[] }

/**
 * The title goes to the tab bar as it is, while label is a translation key, used for the header
 * and for the text below.
 */
const PAGES: Page[] = [
  { key: 'talents', title: 'Talents', label: 'brv_label_talents', icons: ['search', 'filter'] },
  { key: 'shifts', title: 'Shifts', label: 'brv_label_shifts', icons: [] },
  { key: 'positions', title: 'Positions', label: 'brv_label_positions', icons: ['search'] },
]

const TABS = [{ key: 'board', title: 'Board' }, ...PAGES]

/** An earlier form of the scheduling screen. Each tab brings its own header, and starts anew when it is chosen. */
export function Scheduling() {
  const [tab, setTab] = useState('board')
  // Undefined for 'board', which is in TABS but not in PAGES.
  const page = PAGES.find(({ key }) => key === tab)
  return (
    <View style={[globalStyles.container, globalStyles.bgWhite]}>
      <TabBar tabs={TABS} selected={tab} onSelect={setTab} />
      {page ? <TextPage label={page.label} icons={page.icons} /> : <Board />}
    </View>
  )
}

function TextPage({ label, icons }: Pick<Page, 'label' | 'icons'>) {
  const t = useT()
  useHeaderLeft(<HeaderTitle text={t(label)} />)
  useHeaderRight(<HeaderIcons icons={icons} />)
  return <Text size="size5" color="default" text={t(label)} style={globalStyles.padding16} />
}
