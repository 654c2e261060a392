/*
 * Draws three pickers, for municipality, company and department, that narrow down whose settings
 * are edited. The state lives in useConfiguration, whose result is passed in whole; a pick goes to
 * its handler and returns as a new selection. Companies are listed in sections by municipality,
 * and departments by company. One generic row, Level, draws all three.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, SearchablePicker, Text, theme, type RowsQuery } from '@/ui'
import { Chosen } from '../Chosen'
import { sectionsBy, type Named } from './rules'
import type { useConfiguration } from './useConfiguration'

/**
 * Derived from the hook, so a change in what it returns shows up here as a type error.
 */
type ConfigurationSettingsProps = ReturnType<typeof useConfiguration>

/** The three pickers that say whose settings are edited. */
export function ConfigurationSettings({ states, memos, eventHandlers, apis }: ConfigurationSettingsProps) {
  const t = useT()
  // Each may be undefined, and its row then shows the title as a prompt.
  const { municipality, company, department } = states.selection
  return (
    <View style={styles.box}>
      <Text size="size5" weight="semibold" color="blue5" text={t('brv_label_configuration_reflects')} />
      <Level
        word={t('brv_label_configuration_to')}
        title="brv_label_select_municipality"
        chosen={municipality}
        sections={[{ title: '', data: memos.municipalities }]}
        onPick={eventHandlers.handleOnMunicipalityChange}
      />
      <Level
        word={t('brv_label_with')}
        title="brv_label_select_company"
        chosen={company}
        sections={sectionsBy(memos.companies, (one) => one.municipality)}
        query={apis.companies}
        onPick={eventHandlers.handleOnCompanyChange}
      />
      <Level
        word={t('brv_label_with')}
        title="brv_label_select_department"
        chosen={department}
        sections={sectionsBy(memos.departments, (one) => one.company)}
        query={apis.departments}
        onPick={eventHandlers.handleOnDepartmentChange}
      />
    </View>
  )
}

/**
 * Municipalities come without a query, so it is optional. The title is a translation key: the
 * picker's header gets the key itself, the box gets the text.
 */
type LevelProps<Item extends Named> = {
  word: string
  title: string
  chosen?: Named
  sections: { title: string; data: Item[] }[]
  query?: RowsQuery
  onPick: (item: Item) => void
}

/**
 * Generic, so that each handler receives its own full record and not just an id and a name. With
 * the company C10 chosen, the box reads "C10" and is announced as the title followed by ": C10";
 * with none chosen it shows the title and needs no label of its own.
 */
function Level<Item extends Named>({ word, title, chosen, sections, query, onPick }: LevelProps<Item>) {
  const t = useT()
  return (
    <View style={styles.level}>
      <Text size="size7" color="default" text={word} style={{ width: 36 }} />
      <View style={globalStyles.flex1}>
        <SearchablePicker
          headerTitle={title}
          listType="SectionList"
          labelProperty="name"
          showSelectedIcon
          showUnSelectedIcon={false}
          options={sections}
          query={query}
          selected={chosen?.id}
          onValueChange={(_, item) => onPick(item as Item)}
          renderBaseComponent={
            <Chosen text={chosen?.name ?? t(title)} accessibilityLabel={chosen && `${t(title)}: ${chosen.name}`} />
          }
        />
      </View>
    </View>
  )
}

/**
 * The word before each picker has a fixed width, set in Level, so the three boxes line up.
 */
const styles = {
  box: { padding: 16, gap: 12, backgroundColor: theme.colors.palettes.white },
  level: { flexDirection: 'row', alignItems: 'center', gap: 8 },
} satisfies Record<string, ViewStyle>
