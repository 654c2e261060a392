/*
 * Draws one break as a pair of time fields with an optional bin and an error line below. It keeps
 * nothing itself: the list that owns the break passes it in and merges the changes that come back.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { useT } from '@/i18n'
import { View } from 'react-native'
import { FieldError, theme, Touchable, type FieldMessages } from '@/ui'
import { CheckinMenu } from '../CheckinMenu'
import type { Break } from './rules'

type TimeSheetBreaksProps = {
  /**
   * Its `from` and `to` are shown as they are. Each setter reports only the half that was touched,
   * such as `{ to: '12:30' }`, so the owner must merge it into the break and not replace the break
   * with it.
   */
  pause: Break
  day: string
  error?: FieldMessages
  onChange: (changes: Partial<Break>) => void
  /** Missing where there is nothing to remove. */
  onRemove?: () => void
}

/** One break of a shift. */
export function TimeSheetBreaks({ pause, day, error, onChange, onRemove }: TimeSheetBreaksProps) {
  const t = useT()
  return (
    <View>
      <CheckinMenu
        day={day}
        startLabel={t('brv_label_break_start')}
        endLabel={t('brv_label_break_end')}
        startTime={pause.from}
        endTime={pause.to}
        setStartTime={(from) => onChange({ from })}
        setEndTime={(to) => onChange({ to })}
        iconComponent={
          onRemove ? (
            <Touchable
              accessibilityLabel={`${t('brv_label_remove')} ${t('brv_label_break')}`}
              onPress={onRemove}
              style={{ padding: 12 }}
            >
              <MaterialIcons name="delete-outline" size={22} color={theme.colors.palettes.red3} />
            </Touchable>
          ) : null
        }
      />
      <FieldError error={error} style={{ marginTop: 4 }} />
    </View>
  )
}
