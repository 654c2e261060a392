/*
 * Lists the settings that the role may open, and puts the pickers for the level above them for
 * those who may choose one. The pickers and the entries share one cascade: what is picked there
 * becomes the configuration that an entry receives when it is tapped.
 */
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { globalStyles, LineIcon, Page, Text, theme, Touchable } from '@/ui'
import { ConfigurationSettings } from './cascade/ConfigurationSettings'
import { useConfiguration } from './cascade/useConfiguration'
import { choosesLevel, ENTRIES, entriesFor } from './entries'

/** The menu of the settings that the user may change. */
export function SettingsMain() {
  const t = useT()
  // Despite its name, getActiveRole is a value and not a function.
  const { getActiveRole: role, isSectorAdmin } = useUserSettingsContext()
  const isChosen = choosesLevel(role, isSectorAdmin)
  // Called for every role, since a hook can't be called conditionally; the flag tells it whether
  // there is a level to choose. Keeping it here rather than in the pickers lets the entries read
  // the same configuration.
  const cascade = useConfiguration(isChosen)
  return (
    <Page contentContainerStyle={styles.menu}>
      {isChosen && <ConfigurationSettings {...cascade} />}
      <View>
        {entriesFor(role, isSectorAdmin).map((id) => (
          <Touchable
            key={id}
            hitSlop={0}
            onPress={() => ENTRIES[id].open(cascade.states.configuration)}
            style={styles.entry}
          >
            <Text size="size5" color="default" text={t(ENTRIES[id].text)} style={globalStyles.flex1} />
            <LineIcon name="chevron-right" size={20} color={gray3} />
          </Touchable>
        ))}
      </View>
    </Page>
  )
}

const { white, gray3 } = theme.colors.palettes

const styles = {
  menu: { gap: 12, padding: 0, paddingBottom: 24 },
  entry: {
    ...globalStyles.borderBottom1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: 16,
    backgroundColor: white,
  },
} satisfies Record<string, ViewStyle>
