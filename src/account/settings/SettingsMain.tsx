import { ScrollView, StyleSheet, View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { useT } from '@/i18n'
import { LineIcon, Text, theme, Touchable } from '@/ui'
import { ConfigurationSettings } from './cascade/ConfigurationSettings'
import { useConfiguration } from './cascade/useConfiguration'
import { choosesLevel, ENTRIES, entriesFor } from './entries'

/** The menu of the settings that the user may change. */
export function SettingsMain() {
  const t = useT()
  const { getActiveRole: role, isSectorAdmin } = useUserSettingsContext()
  const isChosen = choosesLevel(role, isSectorAdmin)
  const cascade = useConfiguration(isChosen)
  return (
    <ScrollView contentContainerStyle={styles.content}>
      {isChosen && <ConfigurationSettings {...cascade} />}
      <View>
        {entriesFor(role, isSectorAdmin).map((id) => (
          <Touchable
            key={id}
            hitSlop={0}
            onPress={() => ENTRIES[id].open(cascade.states.configuration)}
            style={styles.entry}
          >
            <Text size="size5" color="default" style={styles.text}>
              {t(ENTRIES[id].text)}
            </Text>
            <LineIcon name="chevron-right" size={20} color={colors.palettes.gray3} />
          </Touchable>
        ))}
      </View>
    </ScrollView>
  )
}

const { colors } = theme

const styles = StyleSheet.create({
  content: { gap: 12, paddingBottom: 24 },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: 16,
    backgroundColor: colors.palettes.white,
    borderBottomWidth: 1,
    borderBottomColor: colors.border.default,
  },
  text: { flex: 1 },
})
