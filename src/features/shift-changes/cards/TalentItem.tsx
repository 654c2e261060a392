/*
 * Draws one colleague as a checkbox row: avatar, name and services, a badge for the state of the
 * request and, once `sent_at` is set, its time and date. `boxOf` turns the item and the props into
 * the checkbox's value, icon and handler, while `badgeOf` picks the label and colour of the badge.
 * The row doesn't keep the tick itself: it reports a press through `onCheck` or `onRemove`, and
 * the caller has to come back with a new `checked`.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type ViewStyle } from 'react-native'
import {
  APPROVED_CHANGE_REQUEST,
  CANCELLED_REQUEST,
  DECLINED_CHANGE_REQUEST,
  PENDING_CHANGE_REQUEST,
  PENDING_FOR_APPROVAL_CHANGE_REQUEST,
  PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST,
  REJECTED_CHANGE_REQUEST,
} from '@/api/constants/changeRequests'
import { format } from '@/api/helpers/time'
import { StatusBadge } from '@/features/leaves'
import { useT } from '@/i18n'
import { Avatar, Checkbox, globalStyles, Text, theme } from '@/ui'

/** A colleague who may be asked, or was: then with their answer. */
export type Candidate = {
  id: number
  name: string
  avatar_url?: string
  /**
   * Null, undefined and 0 all leave the row without a badge.
   */
  status_id?: number | null
  /** When they were asked. */
  sent_at?: string | null
  /** The shift that they offer in return. */
  swappable_booking_id?: number | null
}

type TalentItemProps<Item extends Candidate> = {
  item: Item
  /** Their services, as one text. */
  services?: string
  checked?: boolean
  disabled?: boolean
  /** Once ticked, a press takes them off the request. */
  removeable?: boolean
  onCheck?: (item: Item, isChecked: boolean) => unknown
  /**
   * Takes the place of `onCheck` while the row is both ticked and removeable, and gets the id
   * alone instead of the whole item.
   */
  onRemove?: (id: number, isChecked: boolean) => unknown
}

export function TalentItem<Item extends Candidate>({ item, services, ...props }: TalentItemProps<Item>) {
  const t = useT()
  const { name, avatar_url, status_id, sent_at } = item
  // Undefined for a status that `BADGES` doesn't list, so both the status and the badge are tested
  // before one is drawn.
  const badge = badgeOf(item)
  return (
    <Checkbox size={20} accessibilityLabel={name} {...boxOf(item, props)} style={styles.row}>
      <Avatar shape="square" size={32} avatarUrl={avatar_url} />
      <View style={globalStyles.flex1}>
        <Text size="size5" weight="semibold" color="default" numberOfLines={1} text={name} />
        <Text size="size7" color="light2" numberOfLines={1} text={services} />
        {status_id && badge ? (
          <View style={styles.badge}>
            <StatusBadge label={t(badge[0])} color={badge[1]} />
          </View>
        ) : null}
      </View>
      {sent_at ? (
        <View style={globalStyles.alignRight}>
          <View style={styles.sent}>
            <Ionicons aria-hidden name="checkmark-done" size={14} color={palettes.green3} />
            <Text size="size8" weight="semibold" color="default" text={format(sent_at, 'hh:mm A')} />
          </View>
          <Text size="size8" color="light2" text={format(sent_at, 'YYYY-MM-DD')} />
        </View>
      ) : null}
    </Checkbox>
  )
}

/** What the box shows and does. Whoever has said no stays as they are. */
function boxOf<Item extends Candidate>(item: Item, props: Omit<TalentItemProps<Item>, 'item'>) {
  const { checked = false, disabled = false, removeable = false, onCheck, onRemove } = props
  // Has to come before the `removeable` case: a declined colleague who is ticked on a removeable
  // row gets the gray tick and no handler, not the red icon that takes them off.
  if (item.status_id === DECLINED_CHANGE_REQUEST || item.status_id === REJECTED_CHANGE_REQUEST) {
    const checkedIcon = <Ionicons name="checkbox" size={20} color={palettes.gray2} />
    return { value: checked, disabled: true, checkedIcon }
  }
  // `disabled` isn't handed on from here, so it has no say over a row that can be removed. An
  // unticked row falls through to the plain case below, even when it is removeable.
  if (checked && removeable) {
    return {
      value: true,
      checkedIcon: <MaterialIcons name="cancel" size={18} color={theme.colors.text.error} />,
      onValueChange: (value: boolean) => onRemove?.(item.id, value),
    }
  }
  // The item is bound here, so one `onCheck` can serve a whole list of rows.
  return { value: checked, disabled, onValueChange: (value: boolean) => onCheck?.(item, value) }
}

/**
 * Has to stand above `OFFERED` and `BADGES`, which read the colours while the module loads. The
 * functions further up read them only when they run, so they may come first.
 */
const { palettes, background } = theme.colors
const VIOLET = '#F9E5FF'
/**
 * Shared by `BADGES` and `badgeOf`, so an offer looks the same whichever of the two ways it is
 * recognised.
 */
const OFFERED = ['brv_label_offered_shift', palettes.green2] as const
/** The colleague has offered a shift. */
const OFFERED_SHIFT = 8

/**
 * For each status, the translation key of the label and the colour behind it. A status that isn't
 * listed yields undefined. Two entries share the pending label and differ by colour alone.
 */
const BADGES: Readonly<Record<number, readonly [label: string, ground: string]>> = {
  [PENDING_CHANGE_REQUEST]: ['brv_label_pending', background.dark],
  [APPROVED_CHANGE_REQUEST]: ['brv_label_approved', palettes.green2],
  [DECLINED_CHANGE_REQUEST]: ['brv_label_rejected', palettes.red2],
  [PENDING_FOR_APPROVAL_CHANGE_REQUEST]: ['brv_label_pending_approval', VIOLET],
  [REJECTED_CHANGE_REQUEST]: ['brv_label_rejected', palettes.red2],
  [PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST]: ['brv_label_pending', VIOLET],
  [CANCELLED_REQUEST]: ['brv_label_cancelled', palettes.red2],
  [OFFERED_SHIFT]: OFFERED,
}

/**
 * The waiting status has two faces: with a `swappable_booking_id` of 12 it shows as an offered
 * shift, with null or 0 it stays pending as in `BADGES`. For other statuses the booking id makes
 * no difference. A missing status is looked up as 0, but the row draws no badge then anyway.
 */
const badgeOf = ({ status_id, swappable_booking_id }: Candidate) =>
  status_id === PENDING_TO_RECEIVE_SWAPPABLE_BOOKING_REQUEST && swappable_booking_id ? OFFERED : BADGES[status_id ?? 0]

const styles = {
  row: { gap: 10, paddingHorizontal: 16, paddingVertical: 10 },
  badge: { alignItems: 'flex-start', marginTop: 4 },
  sent: { ...globalStyles.rowAlignCenter, gap: 4 },
} satisfies Record<string, ViewStyle>
