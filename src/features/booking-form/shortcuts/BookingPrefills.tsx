/*
 * Shows the services in rows of tiles, from which one is picked to see whether settings are saved
 * for it. State, setters and rows come from useBookingPrefills, and the tabs in the header from
 * the booking form's context module. A press stores the whole service, and tiles and notes compare
 * their ids with it. If there are more services than shown, a button in the footer expands or
 * folds the list.
 */
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button, Chevron, globalStyles, QueryList, TabOptions, Text, theme } from '@/ui'
import { useBookingTabs } from '../BookingFormContext'
import { NoServices } from '../NoServices'
import { ServiceTile } from '../ServiceTile'
import { useBookingPrefills } from './useBookingPrefills'

const Heading = ({ text }: { text: string }) => (
  <Text role="heading" size="size5" weight="semibold" color="default" text={text} />
)

/** For which services the booking form starts with what the department has saved. */
export function BookingPrefills() {
  const t = useT()
  const { states, setters, memos, apis } = useBookingPrefills()
  const kinds = useBookingTabs()
  // One text for two places: the checkmark of each tile with saved settings, and the note under
  // the row that holds the chosen one.
  const note = t('brv_label_settings_saved_for_service')
  // An item is a whole row, so its key joins the ids: services 3, 8 and 12 give "3,8,12". The
  // chosen service is passed as extraData because it is no part of that row data.
  return (
    <QueryList
      query={apis.services}
      data={memos.rows}
      extraData={states.service}
      keyExtractor={(row) => row.map(({ id }) => id).join()}
      contentContainerStyle={globalStyles.padding16}
      ListEmptyComponent={<NoServices query={apis.services} />}
      ListHeaderComponent={
        <View style={styles.head}>
          <Heading text={t('brv_label_for')} />
          <TabOptions
            options={kinds}
            selectedItem={states.activeBookingTab}
            setSelectedItem={setters.setActiveBookingTab}
          />
          <Heading text={t('brv_label_if_i_select')} />
        </View>
      }
      renderItem={({ item: row }) => (
        <View style={styles.row}>
          <View role="radiogroup" style={styles.tiles}>
            {row.map((service) => (
              <ServiceTile
                key={service.id}
                service={service}
                isChosen={service.id === states.service?.id}
                checkmark={service.hasPrefillSetting ? note : undefined}
                onPress={() => setters.setService(service)}
              />
            ))}
          </View>
          {row.some(({ id, hasPrefillSetting }) => hasPrefillSetting && id === states.service?.id) ? (
            <Text size="size6" style={styles.note} text={`* ${note}`} />
          ) : null}
        </View>
      )}
      ListFooterComponent={
        memos.hasMore ? <ToggleMoreServices isExpanded={states.isExpanded} onToggle={setters.setIsExpanded} /> : null
      }
    />
  )
}

type ToggleProps = { isExpanded: boolean; onToggle: (isExpanded: boolean) => void }

/**
 * Keeps no state of its own: a press hands the opposite of isExpanded to the parent, which passes
 * the new value back.
 */
function ToggleMoreServices({ isExpanded, onToggle }: ToggleProps) {
  const t = useT()
  return (
    <Button
      newDesignStytem
      size="small"
      type="outline"
      title={t(isExpanded ? 'brv_label_hide_more' : 'brv_label_show_more')}
      icon={<Chevron isUp={isExpanded} size={18} />}
      onPress={() => onToggle(!isExpanded)}
    />
  )
}

/**
 * With satisfies each entry is checked but keeps its exact type. The added color is needed by
 * note, which styles a text and not a view.
 */
const styles = {
  head: { gap: 12, marginBottom: 12 },
  row: { gap: 8, marginBottom: 12 },
  tiles: { flexDirection: 'row', marginHorizontal: -4 },
  note: { color: theme.colors.palettes.green3 },
} satisfies Record<string, ViewStyle & { color?: string }>
