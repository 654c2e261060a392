/*
 * Draws a kind of leave as a card with name and amount, and a round remove button on its corner.
 * Both presses hand the whole item to the parent, which does the editing and asks before removing.
 */
import { View, type ViewStyle } from 'react-native'
import type { HolidayTypeForm } from '@/api/holidayTypes'
import { useT } from '@/i18n'
import { globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'

type LeavesQuotaItemProps = {
  item: HolidayTypeForm
  onEditItem: (item: HolidayTypeForm) => void
  onRemoveItem: (item: HolidayTypeForm) => unknown
}

/** One kind of leave and how much of it is granted. A press edits it. */
export function LeavesQuotaItem({ item, onEditItem, onRemoveItem }: LeavesQuotaItemProps) {
  const t = useT()
  // Feeds both the visible rows and the spoken label, for example "Name Sick, Amount 10". An
  // amount of 0 is shown as "0"; only null or undefined leaves it blank.
  const facts = [
    [t('brv_label_name'), item.name],
    [t('brv_label_amount'), String(item.default_quota ?? '')],
  ]
  // The remove button is a sibling of the card, not a child, so pressing it doesn't open the
  // editor as well.
  return (
    <View style={styles.place}>
      <Touchable
        accessibilityLabel={facts.map((fact) => fact.join(' ')).join(', ')}
        hitSlop={0}
        onPress={() => onEditItem(item)}
        style={styles.card}
      >
        {facts.map(([label, value]) => (
          <View key={label}>
            <Text size="size7" color="light" text={label} />
            <Text size="size5" weight="semibold" color="default" text={value} />
          </View>
        ))}
      </Touchable>
      <Touchable
        accessibilityLabel={`${t('brv_label_delete')}, ${item.name}`}
        onPress={() => onRemoveItem(item)}
        style={styles.remove}
      >
        <LineIcon name="close" size={16} color={theme.colors.palettes.white} />
      </Touchable>
    </View>
  )
}

/**
 * The card starts 16 from the top and right of `place`. The button, 24 wide, spans 6 to 30 from
 * the top and 8 to 32 from the right, so it lies across the card's corner.
 */
const styles = {
  place: { paddingHorizontal: 16, paddingTop: 16 },
  card: { ...globalStyles.bgWhite, ...globalStyles.border1, gap: 8, padding: 16, borderRadius: 8 },
  remove: {
    ...globalStyles.center,
    position: 'absolute',
    top: 6,
    right: 8,
    width: 24,
    height: 24,
    borderRadius: 12,
    backgroundColor: theme.colors.palettes.darken3,
  },
} satisfies Record<string, ViewStyle>
