/*
 * Puts the shared talents table on a page of its own, with the menu of periods as its header
 * button.
 */
import { globalStyles, Page, useHeaderRight } from '@/ui'
import { InternalTalentsListHeaderButton } from './headerButtons'
import { TalentsTable } from './TalentsTable'

/** Fixed content: talents with their hours. */
export function InternalTalentsList() {
  useHeaderRight(<InternalTalentsListHeaderButton />)
  return (
    <Page contentContainerStyle={globalStyles.padding0}>
      <TalentsTable />
    </Page>
  )
}
