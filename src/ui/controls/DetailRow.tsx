import { Item, type ItemProps } from './Item'

type DetailRowProps = Pick<
  ItemProps,
  'value' | 'renderValue' | 'capitalize' | 'type' | 'isPressable' | 'onPress' | 'hasOwnControl'
> & { label?: string | null; textProps?: ItemProps['valueTextProps'] }

/** One fact in a card of details: what it is and its value, which can be opened when it is long. Without a value there is no row. */
export const DetailRow = ({ label, value, textProps, ...rest }: DetailRowProps) => (
  <Item
    {...rest}
    label={label ?? ''}
    value={value ?? undefined}
    canOpen
    valueTextProps={textProps}
    containerStyle={styles.row}
  />
)

const styles = { row: { alignItems: 'stretch', marginTop: 8, paddingBottom: 0 } } as const
