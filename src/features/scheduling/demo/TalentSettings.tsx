/*
 * Shows the weekly hours of one talent, which arrive in the route's params, above a set of
 * checkboxes and a link to the shift settings. The hours are only displayed. Each checkbox keeps
 * its own state, so the page as a whole doesn't know which ones are on, and all are off again when
 * the page is opened anew.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { navigate } from '@/platform/navigation'
import {
  Card,
  Checkbox,
  globalStyles,
  HeaderLink,
  LineIcon,
  Page,
  SettingLink,
  tellExample,
  Text,
  theme,
  useHeaderRight,
} from '@/ui'
import type { WorkHours } from './content'

/**
 * The texts serve as React keys, and the last one is found by comparing texts, so they must differ
 * from each other.
 */
const TRACKER_CHOICES = ['Register location for Check In', 'Register location for Check Out', 'Time track breaks']

/** Fixed content: what a talent may do. Nothing is saved. */
export function TalentSettings({ route }: ScreenProps<'Talent Settings'>) {
  // Taken by position, not by label: hours() in content.ts puts the minimum first, then the
  // maximum, then the overtime. Another order there would swap the boxes here. The params are
  // required, as reading them without any would throw.
  const [min, max, overtime] = route.params.tackedWorkHours
  useHeaderRight(<HeaderLink text="Save" onPress={tellExample} />)
  return (
    <Page contentContainerStyle={globalStyles.gap16}>
      <Card.CardWrapper>
        <TradeUnion />
        <Card.CardItem style={styles.hours}>
          <Hours {...min} />
          <View style={styles.divider} />
          <Hours {...max} />
        </Card.CardItem>
        <Card.CardItem style={styles.hours}>
          <Hours {...overtime} />
        </Card.CardItem>
        <Choice isLastItem text="Ignore Automation" />
      </Card.CardWrapper>

      <Card.CardWrapper>
        <SettingLink isLastItem text="Shift settings" onPress={() => navigate('Shift Settings')} />
      </Card.CardWrapper>

      <Card.CardWrapper>
        <Choice isLastItem text="Allow this talent to apply for sick leave" />
      </Card.CardWrapper>

      <Text role="heading" size="size6" weight="semibold" color="default" text="Time tracker settings" />
      <Card.CardWrapper>
        {TRACKER_CHOICES.map((text) => (
          <Choice key={text} isLastItem={text === TRACKER_CHOICES.at(-1)} text={text} />
        ))}
      </Card.CardWrapper>
    </Page>
  )
}

const TradeUnion = () => (
  <Card.CardItem style={styles.link}>
    <View>
      <Text size="size7" color="light2" text="Trade union" />
      <Text size="size5" weight="semibold" color="default" text="Norrvik Workers' Union" />
    </View>
    <LineIcon name="chevron-down" size={20} color={theme.colors.palettes.gray4} />
  </Card.CardItem>
)

/**
 * The props are partial because a list may hold fewer than three entries, and spreading undefined
 * gives no props at all. Null means that there is no figure and shows as '-', a missing entry
 * shows no value, and 0 shows as '0'.
 */
const Hours = ({ label, value }: Partial<WorkHours>) => (
  <View style={globalStyles.flex1}>
    <Text size="size7" color="light2" text={label} />
    <Text size="size4" weight="semibold" color="default" text={value === null ? '-' : value?.toString()} />
  </View>
)

/**
 * A component of its own so that each checkbox gets its own state; ticking one draws only that one
 * again.
 */
function Choice({ text, isLastItem }: { text: string; isLastItem?: boolean }) {
  const [isOn, setIsOn] = useState(false)
  return (
    <Card.CardItem isLastItem={isLastItem} style={styles.choice}>
      <Checkbox label={text} value={isOn} onValueChange={setIsOn} />
    </Card.CardItem>
  )
}

const styles = {
  hours: { flexDirection: 'row', gap: 12, paddingHorizontal: 12 },
  divider: { width: 1, backgroundColor: theme.colors.border.default },
  link: { ...globalStyles.rowSpaceBetween, minHeight: 52, paddingHorizontal: 12 },
  choice: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12 },
} satisfies Record<string, ViewStyle>
