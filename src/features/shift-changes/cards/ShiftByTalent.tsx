/*
 * Draws one line with a small avatar, a name and, where one is given, the service in brackets.
 */
import { View, type ViewStyle } from 'react-native'
import { Avatar, globalStyles, Text } from '@/ui'

type ShiftByTalentProps = { item: { name?: string; avatar?: string; service?: string } }

/** Whose shift it is. */
export const ShiftByTalent = ({ item: { name, avatar, service } }: ShiftByTalentProps) => (
  <View style={styles.line}>
    <Avatar size={20} avatarUrl={avatar} />
    <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={name} style={styles.name} />
    {service ? <Text size="size6" color="light2" numberOfLines={1} text={`(${service})`} /> : null}
  </View>
)

/**
 * The name may shrink, so a long one is cut short and leaves room for the service.
 */
const styles = {
  line: { ...globalStyles.rowAlignCenter, gap: 8 } satisfies ViewStyle,
  name: { flexShrink: 1 },
}
