import { ScrollView } from 'react-native'
import { globalStyles, useHeaderRight } from '@/ui'
import { InternalTalentsListHeaderButton } from './headerButtons'
import { TalentsTable } from './TalentsTable'

/** Fixed content: talents with their hours. */
export function InternalTalentsList() {
  useHeaderRight(<InternalTalentsListHeaderButton />)
  return (
    <ScrollView style={globalStyles.container}>
      <TalentsTable />
    </ScrollView>
  )
}
