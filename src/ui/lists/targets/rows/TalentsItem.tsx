/*
 * Draws a talent as a pressable row with avatar, name, a few services and a rating that can't be
 * changed here. Gaps are filled from other fields: the email replaces an empty name, and a second
 * rating a missing first one. A press hands back the whole item.
 */
import { View } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Avatar } from '../../../controls/Avatar'
import { Rating } from '../../../controls/Rating'
import { Text } from '../../../controls/Text'
import { Touchable } from '../../../controls/Touchable'
import globalStyles from '../../../theme/globalStyles'
import { useTheme } from '../../../theme/ThemeContext'

/**
 * Only id and name are required, so sparser records fit as well.
 */
type ListedTalent = Pick<Talent, 'id' | 'name'> &
  Partial<Pick<Talent, 'email' | 'avatar_url' | 'overall_feedback_rating' | 'talent_rating'>> & {
    services?: readonly { name: string }[]
  }

type TalentsItemProps<Item> = { item: Item; onPress?: (item: Item) => void }

const SHOWN_SERVICES = 3

/** A talent with the first of their services and their rating. */
export function TalentsItem<Item extends ListedTalent>({ item, onPress }: TalentsItemProps<Item>) {
  const t = useT()
  const { light2 } = useTheme().colors.text
  // Cut before translating, so just the names on show are looked up. Five services give the first
  // three, and a missing list gives none.
  const services = (item.services ?? []).slice(0, SHOWN_SERVICES).map(({ name }) => t(name))
  // The rating falls back with `||`, so a 0 is passed over too: an overall rating of 0 and a
  // talent rating of 4.5 show 4.5. The dot needs a service before it to part from the rating.
  return (
    <Touchable hitSlop={0} onPress={() => onPress?.(item)} style={[globalStyles.borderBottom1, styles.row]}>
      <Avatar shape="square" size={32} avatarUrl={item.avatar_url} />
      <View style={globalStyles.flex1}>
        <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={item.name || item.email} />
        <View style={styles.line}>
          <Text
            size="size6"
            weight="semibold"
            color="light2"
            numberOfLines={1}
            text={services.join(', ')}
            style={styles.services}
          />
          {services.length ? <View style={[styles.dot, { backgroundColor: light2 }]} /> : null}
          <Rating
            readonly
            fractions={1}
            imageSize={16}
            startingValue={item.overall_feedback_rating || item.talent_rating || 0}
          />
        </View>
      </View>
    </Touchable>
  )
}

/**
 * Services get at most half the line, which leaves room for the rating when their names are long.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  services: { maxWidth: '50%' },
  dot: { width: 4, height: 4, borderRadius: 2 },
} as const
