/*
 * Shows a talent's profile as a bar of tabs with the selected one below. The selection is local
 * state and picks the component from a table, which gets nothing but the talent's id. The number
 * of documents comes from the record that the surrounding `Provider` reads.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { TabLeaves } from '@/features/leaves'
import { globalStyles, TabBar } from '@/ui'
import { TabDocuments } from './documents/TabDocuments'
import { TabUnavialableTimes } from './free-times/TabUnavialableTimes'
import { TabInfo } from './info/TabInfo'
import { TabNotes } from './notes/TabNotes'
import { useTalentInfoContext } from './TalentItemInfoContext'

/**
 * The keys are also those of the bar below: a new tab needs an entry in both.
 */
const TABS = { jobs: TabInfo, notes: TabNotes, documents: TabDocuments, times: TabUnavialableTimes, leaves: TabLeaves }

type TalentProfileTabsProps = { id: number; documentsTitle?: string }

/** All that is kept about a talent, inside of a `Provider`. A tab that is left forgets what was done there. */
export function TalentProfileTabs({ id, documentsTitle = 'Documents' }: TalentProfileTabsProps) {
  const [selected, setSelected] = useState<keyof typeof TABS>('jobs')
  // Undefined until the record is there. Then, as with 0 files, the title has no number; 3 files
  // give "Documents (3)".
  const count = useTalentInfoContext().data?.list[0]?.files?.length
  const Tab = TABS[selected]
  return (
    <View style={globalStyles.flex1}>
      <TabBar
        minTabWidth={60}
        selected={selected}
        onSelect={setSelected}
        tabs={[
          { key: 'jobs', title: 'Completed jobs' },
          { key: 'notes', title: 'Notes' },
          { key: 'documents', title: count ? `${documentsTitle} (${count})` : documentsTitle },
          { key: 'times', title: 'Unavailability' },
          { key: 'leaves', title: 'Leaves' },
        ]}
      />
      <Tab id={id} />
    </View>
  )
}
