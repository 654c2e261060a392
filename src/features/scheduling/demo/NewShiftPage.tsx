/*
 * Shows a form for a shift with its time range, its break and its location. The page holds both
 * pairs of times and hands each to a TimeRange, which answers a change with a whole new pair. The
 * break is either such a range or a duration from a list, as the checkbox says. What the
 * drop-downs hold stays inside them.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { now } from '@/api/helpers/time'
import {
  Button,
  Card,
  Checkbox,
  globalStyles,
  HeaderLink,
  LineIcon,
  Page,
  tellExample,
  Text,
  theme,
  useHeaderRight,
} from '@/ui'
import { MomentField } from '../MomentField'
import { LOCATIONS } from './content'
import { OptionsDropDown } from './OptionsDropDown'

/**
 * Index 0 gives '1 hour', index 1 gives '2 hours', and index 7 ends the list with '8 hours'. The
 * break starts with DURATIONS[1], so with '2 hours'.
 */
const DURATIONS = Array.from({ length: 8 }, (_, index) => (index ? `${index + 1} hours` : '1 hour'))

/** Fixed content: a shift with its break and place. Nothing is saved. */
export function NewShiftPage() {
  const [shift, setShift] = useState(newTimes)
  // Held here rather than in TimeRange, so the break's times are still there after the checkbox
  // was on for a while. The duration isn't kept that way: its drop-down unmounts and starts at '2
  // hours' again.
  const [pause, setPause] = useState(newTimes)
  const [isFlexible, setIsFlexible] = useState(false)
  useHeaderRight(<HeaderLink text="Add" onPress={tellExample} />)
  return (
    <Page contentContainerStyle={globalStyles.gap20}>
      <View style={globalStyles.gap8}>
        <Text role="heading" size="size6" weight="semibold" color="default" text="Shift time range" />
        <Card.CardWrapper>
          <TimeRange times={shift} onChange={setShift} />
        </Card.CardWrapper>
      </View>

      <View style={globalStyles.gap8}>
        <Text role="heading" size="size6" weight="semibold" color="default" text="Break time" />
        <Card.CardWrapper>
          <Card.CardItem style={styles.choice}>
            <Checkbox label="Flexible break" value={isFlexible} onValueChange={setIsFlexible} />
          </Card.CardItem>
          {isFlexible ? (
            <OptionsDropDown label="Duration" list={DURATIONS} initial={DURATIONS[1]} />
          ) : (
            <TimeRange times={pause} onChange={setPause} />
          )}
        </Card.CardWrapper>
      </View>

      <Button
        newDesignStytem
        type="outline"
        title="Add another shift"
        icon={<LineIcon name="add" size={18} color={theme.colors.text.default} />}
      />

      <Card.CardWrapper>
        <OptionsDropDown label="Location" list={LOCATIONS} initial={LOCATIONS[0]} icon="location-outline" />
      </Card.CardWrapper>
    </Page>
  )
}

type Times = { start: Date; end: Date }

const newTimes = (): Times => ({ start: now(), end: now() })

/**
 * The literal types let each end serve both to read from Times and as the computed key that
 * replaces one of its two dates.
 */
const ENDS = [
  { end: 'start', label: 'Start Time' },
  { end: 'end', label: 'End Time' },
] as const

/** The crosses lead back to the present time. */
const TimeRange = ({ times, onChange }: { times: Times; onChange: (times: Times) => void }) => (
  <View style={globalStyles.row}>
    {ENDS.map(({ end, label }) => (
      <MomentField
        key={end}
        label={label}
        mode="time"
        date={times[end]}
        onChange={(time) => onChange({ ...times, [end]: time })}
        onReset={() => onChange({ ...times, [end]: now() })}
      />
    ))}
  </View>
)

const styles = {
  choice: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12 },
} satisfies Record<string, ViewStyle>
