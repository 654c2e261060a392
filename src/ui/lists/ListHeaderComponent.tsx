import { Text } from '../controls/Text'
import globalStyles from '../theme/globalStyles'
import { ChoiceRow, type ChoiceRowProps } from './SupplierListItem'

/** The row above a list that chooses everything in it. */
export const ListHeaderComponent = (props: ChoiceRowProps<{ name: string }>) => (
  <ChoiceRow {...props} style={[globalStyles.borderBottom1, { height: 38 }]}>
    <Text
      size="size6"
      weight="semibold"
      color="light2"
      numberOfLines={1}
      text={props.item.name}
      style={[globalStyles.flex1, globalStyles.paddingLeft6]}
    />
  </ChoiceRow>
)
