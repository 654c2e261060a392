/*
 * Pads the shared supplier row for the list of members. Its change handler ignores any value
 * passed and reports the talent, leaving the new state to the parent.
 */
import { View } from 'react-native'
import globalStyles from '../../../theme/globalStyles'
import { SupplierListItem } from '../../SupplierListItem'
import type { Candidate } from './newGroup'

type TalentItemProps = { item: Candidate; checked: boolean; onCheck: (talent: Candidate) => void }

export const TalentItem = ({ item, checked, onCheck }: TalentItemProps) => (
  <View style={globalStyles.paddingVertical8}>
    <SupplierListItem item={item} isSelected={checked} onChangeValue={() => onCheck(item)} />
  </View>
)
