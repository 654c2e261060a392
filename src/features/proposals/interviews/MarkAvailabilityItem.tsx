/*
 * Draws one suggested time as a checkbox row with its weekday, span, kind and place. It holds no
 * state: the parent says whether the time is chosen or locked and gets each toggle through
 * onChange. An acceptance recorded on the time itself outweighs both.
 */
import { View, type ViewStyle } from 'react-native'
import { format } from '@/api/helpers/time'
import type { InterviewSchedule } from '@/api/interviews'
import { useT } from '@/i18n'
import { Card, Checkbox, GROWTH, Text, theme } from '@/ui'
import { InterviewPlace } from './InterviewPlace'
import { kindOf, spanOf } from './rules'

type MarkAvailabilityItemProps = {
  schedule: InterviewSchedule
  isChosen: boolean
  /** The request is answered: what wasn't chosen can't be any more. */
  isLocked: boolean
  onChange: (isChosen: boolean) => void
}

const { palettes } = theme.colors

/** Green once both sides have accepted, grey after one of them. */
function colorOf({ accepted_by_talent, accepted_by_supplier }: InterviewSchedule) {
  // Has to come first, because the next line also matches a time that both sides accepted and
  // would turn it grey. Blue is left for a time that neither has accepted.
  if (accepted_by_talent && accepted_by_supplier) return palettes.green3
  return accepted_by_talent || accepted_by_supplier ? palettes.gray3 : palettes.blue3
}

export function MarkAvailabilityItem({ schedule, isChosen, isLocked, onChange }: MarkAvailabilityItemProps) {
  const t = useT()
  // One side's acceptance is enough to tick the row and disable it, even while isLocked is false
  // and isChosen is too.
  const isAccepted = schedule.accepted_by_talent || schedule.accepted_by_supplier
  const kind = kindOf(schedule, t)
  // The label joins span and kind, so that the checkbox says which time it stands for. The place
  // inside the row handles its own press, which copies it.
  return (
    <Checkbox
      accessibilityLabel={`${spanOf(schedule)}, ${kind}`}
      value={isAccepted || isChosen}
      disabled={isAccepted || isLocked}
      checkedColor={colorOf(schedule)}
      onValueChange={onChange}
      style={styles.row}
    >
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
          <InterviewPlace slot={schedule} numberOfLines={1} />
        </View>
      </Card.CardWrapper>
    </Checkbox>
  )
}

const styles = {
  row: { gap: 12 },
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
