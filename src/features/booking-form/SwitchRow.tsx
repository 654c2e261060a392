import { Card, globalStyles, RNSwitch, Text } from '@/ui'

type SwitchRowProps = {
  label: string
  value: boolean
  onValueChange: (isOn: boolean) => unknown
  disabled?: boolean
  /** No line stands below it. */
  isLastItem?: boolean
}

/** One choice of the form that is on or off, in a card. */
export const SwitchRow = ({ label, value, onValueChange, disabled, isLastItem }: SwitchRowProps) => (
  <Card.CardItem isLastItem={isLastItem} style={styles.row}>
    <Text size="size6" weight="semibold" color="default" text={label} style={globalStyles.flex1} />
    <RNSwitch accessibilityLabel={label} value={value} handleOnPress={onValueChange} disabled={disabled} />
  </Card.CardItem>
)

const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52, paddingHorizontal: 12 },
} as const
