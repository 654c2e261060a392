import { View } from 'react-native'
import { Avatar } from '../../../controls/Avatar'
import { Checkbox } from '../../../controls/Checkbox'
import { Text } from '../../../controls/Text'
import globalStyles from '../../../theme/globalStyles'
import type { Candidate } from './newGroup'

type TalentItemProps = { item: Candidate; checked: boolean; onCheck: (talent: Candidate) => void }

export const TalentItem = ({ item, checked, onCheck }: TalentItemProps) => (
  <View style={[globalStyles.rowAlignCenter, globalStyles.gap10, globalStyles.paddingVertical8]}>
    <Checkbox accessibilityLabel={item.name} size={20} value={checked} onValueChange={() => onCheck(item)} />
    <Avatar shape="square" size={32} avatarUrl={item.avatar_url} />
    <Text
      size="size6"
      weight="semibold"
      color="default"
      numberOfLines={1}
      text={item.name}
      style={globalStyles.flex1}
    />
  </View>
)
