/*
 * Joins a translated label and a switch in one card row. It keeps no state: the switch hands the
 * wanted value to `toggleSwitch` and moves once the caller passes it back as `value`.
 */
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import globalStyles from '../theme/globalStyles'
import { CardItem } from './Card'
import { RNSwitch } from './RNSwitch'
import { Text } from './Text'

type SettingSwitchProps = {
  /** A key. */
  label: string
  /** Where several have that label. */
  accessibilityLabel?: string
  value: boolean
  /**
   * Gets the new value, not the current one.
   */
  toggleSwitch: (value: boolean) => unknown
  disabled?: boolean
  /**
   * Counts as true when left out, so rows with others below them must pass false. `SettingLink`
   * does the opposite.
   */
  isLastItem?: boolean
}

/** A line of a card that is on or off. */
export function SettingSwitch(props: SettingSwitchProps) {
  const { label, accessibilityLabel, value, toggleSwitch, disabled, isLastItem = true } = props
  const t = useT()
  return (
    <CardItem isLastItem={isLastItem} style={styles.row}>
      <Text size="size6" weight="semibold" color="default" text={t(label)} style={globalStyles.flex1} />
      <RNSwitch
        accessibilityLabel={accessibilityLabel ?? t(label)}
        value={value}
        handleOnPress={toggleSwitch}
        disabled={disabled}
      />
    </CardItem>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
} satisfies Record<string, ViewStyle>
