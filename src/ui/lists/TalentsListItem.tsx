/*
 * Draws one talent in a list, in one of two forms that share the row's frame and the `Name` line.
 * A pool row can be dragged and shows a rating; the other row has a check box laid over the
 * picture, with the job and a hint on availability below the name. Neither form keeps state:
 * whether a talent is ticked comes in as `checked`, and a tap goes out through `onToggleTalents`
 * for the parent to store.
 */
import Feather from '@expo/vector-icons/Feather'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Avatar } from '../controls/Avatar'
import { Checkbox } from '../controls/Checkbox'
import { DraggableItem } from '../controls/DraggableItem'
import { LineIcon } from '../controls/LineIcon'
import { Rating } from '../controls/Rating'
import { Text } from '../controls/Text'
import type { Theme } from '../theme/theme'
import { useTheme, useThemedStyles } from '../theme/ThemeContext'

export type ListedTalent = {
  id: number | string
  name: string
  job?: string | null
  photo?: string | null
  rating?: number | string | null
}

type TalentsListItemProps<Talent> = {
  item: Talent
  checked?: boolean
  onToggleTalents?: (isChecked: boolean, talent: Talent) => void
  /** 1 draws a row of a pool: with a rating, and a handle in place of the check box. */
  source?: number
}

const POOL = 1

export function TalentsListItem<Talent extends ListedTalent>(props: TalentsListItemProps<Talent>) {
  const { item, source } = props
  const themed = useThemedStyles(styles)
  // Any `source` but 1, and none at all, gives the row with the check box. A pool row receives
  // just the item's fields, so `checked` and `onToggleTalents` have no effect there.
  return <View style={themed.row}>{source === POOL ? <PoolTalent {...item} /> : <CheckedTalent {...props} />}</View>
}

const Name = ({ name }: { name: string }) => (
  <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={name} />
)

/**
 * The rating may come as text or be absent: "4.5" becomes 4.5, while null, undefined and text that
 * is no number all end as 0, because `|| 0` also catches NaN.
 */
const PoolTalent = ({ name, photo, rating }: ListedTalent) => (
  <DraggableItem
    renderContent={
      <>
        <Avatar shape="square" size={32} avatarUrl={photo} />
        <View style={layout.texts}>
          <Name name={name} />
          <Rating readonly startingValue={Number(rating) || 0} fractions={1} imageSize={16} style={layout.stars} />
        </View>
      </>
    }
  />
)

/**
 * Returns a fragment, so that the picture, the texts and the icon are direct children of the row
 * and its flex layout spreads them. The box hands back the whole talent, not just its id.
 */
function CheckedTalent<Talent extends ListedTalent>({ item, checked, onToggleTalents }: TalentsListItemProps<Talent>) {
  const t = useT()
  const { gray3 } = useTheme().colors.palettes
  return (
    <>
      <View>
        <Avatar shape="square" size={32} avatarUrl={item.photo} />
        <Checkbox
          accessibilityLabel={item.name}
          value={checked}
          onValueChange={(isChecked) => onToggleTalents?.(isChecked, item)}
          checkedIcon={<Cover isTicked />}
          uncheckedIcon={<Cover />}
          containerStyle={layout.cover}
        />
      </View>
      <View style={layout.texts}>
        <Name name={item.name} />
        <View style={layout.line}>
          <Text size="size7" weight="semibold" color="light" numberOfLines={1} text={item.job} style={layout.job} />
          <Text size="size7" weight="semibold" color="light" text={`• ${t('brv_label_see_availability')}`} />
        </View>
      </View>
      <Feather aria-hidden name="message-square" size={20} color={gray3} />
    </>
  )
}

/** Lies over the picture, which shows through until the talent is chosen. */
function Cover({ isTicked = false }: { isTicked?: boolean }) {
  const themed = useThemedStyles(styles)
  return (
    <View style={[themed.cover, isTicked && themed.ticked]}>
      {isTicked ? <LineIcon name="check" size={22} stroke={3} color="white" /> : null}
    </View>
  )
}

/**
 * Styles that need no theme. `job` alone may shrink, so a long job title is cut before the
 * availability text beside it. `cover` stretches the check box over the picture's container.
 */
const layout = {
  texts: { flex: 1, paddingHorizontal: 15 },
  line: { flexDirection: 'row', gap: 2 },
  job: { flexShrink: 1 },
  stars: { alignSelf: 'flex-start' },
  cover: { position: 'absolute', inset: 0 },
} as const

/**
 * The cover's 32 by 32 equals the `size` of the avatar beneath it; change them together, or the
 * frame no longer fits the picture.
 */
const styles = ({ colors }: Theme) =>
  ({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingVertical: 5,
      backgroundColor: colors.background.default,
      borderBottomWidth: 1,
      borderBottomColor: colors.border.default,
    },
    cover: {
      width: 32,
      height: 32,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1.5,
      borderColor: colors.palettes.gray2,
      borderRadius: 4,
    },
    ticked: { borderColor: colors.palettes.blue3, backgroundColor: colors.palettes.blue3 },
  }) satisfies Record<string, ViewStyle>
