import { Item as Row, type ItemProps as RowProps } from '@/ui/controls/Item'

type ItemProps = Pick<
  RowProps,
  'value' | 'renderValue' | 'capitalize' | 'type' | 'isPressable' | 'onPress' | 'hasOwnControl'
> & { label?: string | null; textProps?: RowProps['valueTextProps'] }

/** One fact of a booking: what it is and its value, which can be opened when it is long. Without a value there is no row. */
export const Item = ({ label, value, textProps, ...rest }: ItemProps) => (
  <Row
    {...rest}
    label={label ?? ''}
    value={value ?? undefined}
    canOpen
    valueTextProps={textProps}
    containerStyle={styles.row}
  />
)

const styles = { row: { alignItems: 'stretch', marginTop: 8, paddingBottom: 0 } } as const
