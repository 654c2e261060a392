/*
 * Offers a break as a button first and, once that is pressed, as a field for its minutes with a
 * button to delete it. `is_break_flexible` in the form context decides which of the two is shown.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Card, FloatingTextInput, globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'

/** A break whose time the talent chooses. */
export function BreakCard({ error }: { error: string | null }) {
  const t = useT()
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  // `minutes` is kept as the text that was typed. `inputMode` merely suggests a keyboard, so other
  // characters can still get in; the message about them comes from the parent as `error`.
  const { is_break_flexible, minutes } = bookingForm
  if (!is_break_flexible) {
    return (
      <Card.CardWrapper>
        <Touchable onPress={() => onUpdateBookingFormState({ is_break_flexible: true })} style={styles.add}>
          <LineIcon name="add" size={18} color={theme.colors.palettes.blue3} />
          <Text text={t('brv_label_add_break')} size="size6" color="default" />
        </Touchable>
      </Card.CardWrapper>
    )
  }
  // Deleting empties `minutes` along with the flag, so that a break added again starts blank and
  // no unseen number stays in the form.
  return (
    <View style={[globalStyles.row, globalStyles.gap8]}>
      <FloatingTextInput
        label={t('minutes')}
        value={minutes}
        inputMode="numeric"
        onChangeText={(text) => onUpdateBookingFormState({ minutes: text })}
        error={error}
        wrapperStyle={globalStyles.flex1}
      />
      <Touchable
        accessibilityLabel={t('brv_label_delete')}
        onPress={() => onUpdateBookingFormState({ is_break_flexible: false, minutes: '' })}
        style={styles.remove}
      >
        <Ionicons name="trash-outline" size={22} color={theme.colors.palettes.red3} />
      </Touchable>
    </View>
  )
}

const styles = {
  add: { ...globalStyles.rowAlignCenter, gap: 8, padding: 14 },
  remove: { height: 55, justifyContent: 'center', paddingHorizontal: 8 },
} as const
