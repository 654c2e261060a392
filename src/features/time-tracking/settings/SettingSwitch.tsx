/*
 * Shows a labelled switch in a card row. It holds no state: the switch shows the value passed in,
 * so the parent has to update that value after toggleSwitch for a change to last.
 */
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Card, globalStyles, RNSwitch, Text } from '@/ui'

type SettingSwitchProps = {
  /** A key. */
  label: string
  value: boolean
  /**
   * The unknown result lets handlers that return a promise fit as well.
   */
  toggleSwitch: (value: boolean) => unknown
  disabled?: boolean
}

export function SettingSwitch({ label, value, toggleSwitch, disabled }: SettingSwitchProps) {
  const t = useT()
  return (
    <Card.CardItem isLastItem style={styles.row}>
      <Text size="size6" weight="semibold" color="default" text={t(label)} style={globalStyles.flex1} />
      <RNSwitch accessibilityLabel={t(label)} value={value} handleOnPress={toggleSwitch} disabled={disabled} />
    </Card.CardItem>
  )
}

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12 },
} satisfies Record<string, ViewStyle>
