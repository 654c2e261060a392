import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import type { InterviewSchedule } from '@/api/interviews'
import { useT } from '@/i18n'
import { copyText } from '@/platform/clipboard'
import { showToast } from '@/platform/messages'
import { Card, Checkbox, GROWTH, Text, theme, Touchable } from '@/ui'
import { keyOf, spanOf } from './rules'

type MarkAvailabilityItemProps = {
  schedule: InterviewSchedule
  isChosen: boolean
  onChange: (isChosen: boolean) => void
}

const { palettes } = theme.colors

/** Green once both sides have accepted, grey after one of them. */
function colorOf({ accepted_by_talent, accepted_by_supplier }: InterviewSchedule) {
  if (accepted_by_talent && accepted_by_supplier) return palettes.green3
  return accepted_by_talent || accepted_by_supplier ? palettes.gray3 : palettes.blue3
}

export function MarkAvailabilityItem({ schedule, isChosen, onChange }: MarkAvailabilityItemProps) {
  const t = useT()
  const isAccepted = schedule.accepted_by_talent || schedule.accepted_by_supplier
  const place = schedule.appearance_option
  const kind = `${t(`brv_label_${keyOf(schedule.appearance)}`)} ${t('brv_label_interview')}`

  const copyPlace = async () => {
    await copyText(place)
    showToast({ type: 'tomatoToast', position: 'bottom', text1: `${kind} ${t('brv_label_copied_to_clipboard')}` })
  }

  return (
    <View style={styles.row}>
      <Checkbox
        accessibilityLabel={`${spanOf(schedule)}, ${kind}`}
        value={isAccepted || isChosen}
        disabled={isAccepted}
        checkedColor={colorOf(schedule)}
        onValueChange={onChange}
      />
      <Card.CardWrapper style={styles.card}>
        <View style={styles.day}>
          <Text
            maxFontSizeMultiplier={GROWTH.narrow}
            size="size6"
            weight="bold"
            color="blue3"
            text={format(schedule.start_date, 'ddd')}
          />
        </View>
        <View style={styles.facts}>
          <Text size="size6" weight="bold" color="default" text={spanOf(schedule)} />
          <Text size="size6" color="default" text={kind} />
          {place ? (
            <Touchable hitSlop={4} onPress={copyPlace}>
              <Text size="size6" color="blue3" numberOfLines={1} text={place} />
            </Touchable>
          ) : null}
        </View>
      </Card.CardWrapper>
    </View>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  card: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12 },
  day: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 8,
    backgroundColor: '#007AFF1A',
  },
  facts: { flex: 1, gap: 2 },
} satisfies Record<string, ViewStyle>
