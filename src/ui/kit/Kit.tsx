// Every control of the kit in its states, for development: `/kit` shows all of them, `/kit/selects` one section.
import { ScrollView, View } from 'react-native'
import { Text } from '../controls/Text'
import { KitCalendars } from './KitCalendars'
import { KitControls } from './KitControls'
import { KitFiles } from './KitFiles'
import { KitForm } from './KitForm'
import { KitOverlay } from './KitOverlay'
import { KitSelects } from './KitSelects'

const SECTIONS = {
  calendars: KitCalendars,
  controls: KitControls,
  files: KitFiles,
  form: KitForm,
  overlay: KitOverlay,
  selects: KitSelects,
}

type KitProps = { route: { params?: { section?: string } } }

export function Kit({ route }: KitProps) {
  const chosen = route.params?.section
  const sections = Object.entries(SECTIONS).filter(([name]) => !chosen || name === chosen)
  return (
    // A `Page` would scroll to the first of the refused fields.
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: 80 }}>
      {sections.map(([name, Section]) => (
        <View key={name}>
          <Text
            accessibilityRole="header"
            size="size2"
            weight="bold"
            color="dark"
            text={name}
            style={{ padding: 16 }}
          />
          <Section />
        </View>
      ))}
    </ScrollView>
  )
}
