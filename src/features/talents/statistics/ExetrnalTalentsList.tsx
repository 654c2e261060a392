/*
 * Shows the fixed list of providers, each as a row with its hours that unfolds into a table of
 * talents. The outer component sets the header button and makes one item for each entry of
 * PROVIDERS. Each item keeps for itself whether it is open, so several can be unfolded at once.
 * The table takes no props, so the same talents appear under each provider.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, Page, Text, theme, Touchable, useHeaderRight } from '@/ui'
import { PROVIDERS, type DemoProvider } from './content'
import { ExternalTalentsHeaderButton } from './headerButtons'
import { TalentsTable } from './TalentsTable'

/** Fixed content: other companies, each with the talents that it lends. */
export function ExetrnalTalentsList() {
  useHeaderRight(<ExternalTalentsHeaderButton />)
  return (
    <Page contentContainerStyle={globalStyles.padding0}>
      {PROVIDERS.map((provider) => (
        <ExetrnalTalentsListItem key={provider.id} item={provider} />
      ))}
    </Page>
  )
}

function ExetrnalTalentsListItem({ item }: { item: DemoProvider }) {
  const t = useT()
  // The table is mounted only while this is true, so it is built anew at each opening.
  const [isOpen, setIsOpen] = useState(false)
  // The hours belong to the provider and are not summed from the table: 300 hours stand above rows
  // of 12 and 5.
  const { company_name, working_hours, overtime } = item
  return (
    <View>
      <View style={styles.row}>
        <View aria-hidden style={styles.logo}>
          <MaterialIcons name="local-hospital" size={28} color={blue3} />
        </View>
        <View style={styles.facts}>
          <Text size="size5" weight="semibold" color="default" text={company_name} />
          <View style={globalStyles.row}>
            <View style={globalStyles.flex1}>
              <Text size="size6" weight="semibold" color="default" text={`${working_hours} hr`} />
              <Text size="size7" color="light2" text={t('brv_label_working_hours')} />
            </View>
            <View style={globalStyles.flex1}>
              <Text size="size6" weight="semibold" color="red3" text={`${overtime} hr`} />
              <Text size="size7" color="light2" text={t('brv_label_overtime')} />
            </View>
          </View>
        </View>
        <Touchable
          accessibilityLabel={`${t('brv_label_talents')}, ${company_name}`}
          aria-expanded={isOpen}
          activeOpacity={1}
          onPress={() => setIsOpen(!isOpen)}
        >
          <MaterialIcons name={isOpen ? 'expand-less' : 'expand-more'} size={28} color={gray4} />
        </Touchable>
      </View>
      {isOpen ? <TalentsTable /> : null}
    </View>
  )
}

/**
 * Declared after the components that use them, which works because they are read only at
 * rendering, when the whole module has run.
 */
const { blue1, blue3, gray4 } = theme.colors.palettes

const styles = {
  row: { ...globalStyles.rowAlignCenter, ...globalStyles.borderBottom1, ...globalStyles.bgWhite, gap: 12, padding: 12 },
  logo: { ...globalStyles.center, width: 48, height: 48, borderRadius: 4, backgroundColor: blue1 },
  facts: { flex: 1, gap: 6 },
} satisfies Record<string, ViewStyle>
