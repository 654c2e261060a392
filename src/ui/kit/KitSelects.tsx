// Selects, tags, tabs and pick lists in their states, for the development page.
import { View } from 'react-native'

export function KitSelects() {
  return <View style={{ padding: 16, gap: 28 }} />
}
