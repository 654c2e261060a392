/*
 * Offers each value of APPEARANCE_OPTION as a radio button in one row and reports a newly chosen
 * kind to the parent, which holds the selection.
 */
import { View, type ViewStyle } from 'react-native'
import { constants } from '@/api'
import type { InterviewSlot } from '@/api/interviews'
import { useT } from '@/i18n'
import { globalStyles, Text, theme, Touchable } from '@/ui'
import { keyOf } from './rules'

type Appearance = InterviewSlot['appearance']
type ScheduleAppearanceProps = { selected: Appearance; onSelect: (appearance: Appearance) => void }

/** How an interview takes place. */
export function ScheduleAppearance({ selected, onSelect }: ScheduleAppearanceProps) {
  const t = useT()
  // A selected kind that isn't among the constants, as a newer server may send, leaves every
  // button unmarked.
  return (
    <View role="radiogroup" accessibilityLabel={t('brv_appearance')} style={styles.row}>
      {Object.values(constants.APPEARANCE_OPTION).map((appearance) => {
        // A press on the selected kind is ignored. InterviewScheduleItem empties the place on each
        // selection, so reporting it would wipe an address that is already written.
        const isSelected = appearance === selected
        return (
          <Touchable
            key={appearance}
            accessibilityRole="radio"
            aria-checked={isSelected}
            hitSlop={4}
            onPress={() => (isSelected ? undefined : onSelect(appearance))}
            style={[styles.choice, isSelected && styles.selected]}
          >
            <Text size="size6" color="default" text={t(`brv_label_appearance_option_${keyOf(appearance)}`)} />
          </Touchable>
        )
      })}
    </View>
  )
}

const styles = {
  row: { flexDirection: 'row', gap: 8 },
  choice: { ...globalStyles.border1, flex: 1, alignItems: 'center', paddingVertical: 10, borderRadius: 8 },
  selected: { borderColor: theme.colors.palettes.blue3 },
} satisfies Record<string, ViewStyle>
