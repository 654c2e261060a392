/*
 * Draws one recipient of a booking's request: name and pool, the scheduled time, the sending time,
 * and below them what can be done. It keeps no state of its own. What is shown comes in `item`,
 * and presses go back through `toggle`, `send` and `toggleAssignTalentSheet`. As long as the
 * booking is unassigned, pressing the line opens the actions, and `is_available` decides between
 * the normal ones and sending anyway. Once it is assigned, the line can't be pressed and the row
 * that has the booking may get a strip instead.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type TextStyle, type ViewStyle } from 'react-native'
import { useT, wordsOf } from '@/i18n'
import {
  Button,
  Chevron,
  DetailValue,
  globalStyles,
  LineIcon,
  PopupMenu,
  StatusBadge,
  Text,
  theme,
  Touchable,
  WarningBox,
} from '@/ui'
import type { ButtonProps } from '@/ui/controls/Button'
import { NOTE } from '../looks'
import type { BatchRow } from './rules'
import type { BatchRowHandlers, ShownBatchRow } from './useBatchRows'

type BatchListItemProps = BatchRowHandlers & {
  item: ShownBatchRow
  /**
   * This is about the booking, so it doesn't say that this row has it: `item.assigned_talent`
   * does.
   */
  isBookingAssigned: boolean
  isMarketplaceBooking: boolean
  /** Asks whether the booking is to be given to that talent. */
  toggleAssignTalentSheet: (row: BatchRow) => void
}

/** One talent or supplier who is asked. Until the booking is assigned, the row opens to what can be done. */
export function BatchListItem(props: BatchListItemProps) {
  // `isExpanded` is kept outside the row and can still be true after the booking has been
  // assigned. That is why the actions also ask for `isBookingAssigned`.
  const { item, isBookingAssigned, isMarketplaceBooking, toggle } = props
  const t = useT()
  return (
    <View style={styles.row}>
      {isBookingAssigned ? (
        <View style={styles.line}>
          <Columns item={item} />
        </View>
      ) : (
        <Touchable
          aria-expanded={Boolean(item.isExpanded)}
          hitSlop={0}
          onPress={() => toggle(item)}
          style={styles.line}
        >
          <View style={COLUMNS.chevron}>
            <Chevron isUp={Boolean(item.isExpanded)} />
          </View>
          <Columns item={item} />
        </Touchable>
      )}
      {item.reasons.length ? (
        <WarningBox title={t('brv_label_unable_to_assign_the_booking')} reasons={item.reasons} />
      ) : null}
      {isBookingAssigned && item.assigned_talent && !isMarketplaceBooking ? <AssignedStrip item={item} /> : null}
      {!isBookingAssigned && item.isExpanded ? (
        <View style={styles.actions}>
          {item.is_available ? <SendAndAssign {...props} /> : <SendAnyway {...props} />}
        </View>
      ) : null}
    </View>
  )
}

/**
 * A fragment, so that the three columns are direct children of the line and share its gap, with or
 * without a chevron before them. Without a `sent_at` the date is "", which counts as not yet sent.
 */
function Columns({ item }: { item: ShownBatchRow }) {
  const t = useT()
  return (
    <>
      <View style={COLUMNS.resource}>
        <DetailValue numberOfLines={1} text={item.provider_name} />
        <Text {...NOTE} text={item.pool} />
      </View>
      <View style={COLUMNS.time}>
        {item.is_available ? (
          <>
            <Text {...NOTE} text={item.scheduled_at_date} />
            <Text {...NOTE} text={item.scheduled_at_time} />
          </>
        ) : (
          <MaterialIcons
            accessibilityRole="image"
            accessibilityLabel={t('brv_label_unavailable')}
            name="error-outline"
            size={20}
            color={text.error}
          />
        )}
      </View>
      <View style={COLUMNS.time}>
        {item.sent_at_date ? <Sent item={item} /> : <Text {...NOTE} text={t('brv_label_not_yet')} />}
      </View>
    </>
  )
}

/** Red for those who said no. */
function Sent({ item }: { item: ShownBatchRow }) {
  // The date and time stay those of the sending, even after a refusal: only the icon's colour and
  // label tell of that.
  const t = useT()
  return (
    <>
      <Text {...NOTE} text={item.sent_at_date} />
      <View style={styles.sent}>
        <MaterialIcons
          accessibilityRole="image"
          accessibilityLabel={t(item.declined_at ? 'brv_label_declined' : 'brv_label_request_sent')}
          name="send"
          size={12}
          color={item.declined_at ? text.error : palettes.green3}
        />
        <Text {...NOTE} text={item.sent_at_time} />
      </View>
    </>
  )
}

/**
 * `assigned_by` has text in rows that don't have the booking too, since it falls back on the first
 * assignment. The row therefore checks `assigned_talent` before it draws this.
 */
const AssignedStrip = ({ item }: { item: ShownBatchRow }) => (
  <View style={styles.line}>
    <DetailValue numberOfLines={1} text={item.assigned_by} style={globalStyles.flex1} />
    <StatusBadge status="assigned" />
  </View>
)

/**
 * For recipients who can be asked. After a successful send, `isSent` puts a disabled button in
 * place of the menu. Once the list has been read again `isSent` is cleared, and the menu is back,
 * offering to send again if there is a sending date by then. Only talents can be assigned from
 * here, not suppliers, and not for marketplace bookings.
 */
function SendAndAssign(props: BatchListItemProps) {
  const { item, isMarketplaceBooking, send, toggleAssignTalentSheet } = props
  const t = useT()
  // The history is undefined if nothing was sent, hence the empty object. A `user_id` of 0 gets
  // the default label instead of a name.
  const { user_id, user_name } = item.sending_history ?? {}
  const options = [
    { id: 'send_normal' as const, title: t('brv_label_send_normal') },
    { id: 'send_intense' as const, title: t('brv_label_send_intense') },
  ]
  return (
    <>
      {item.sent_at_date ? (
        <Text
          {...NOTE}
          numberOfLines={1}
          text={t('brv_booking_send_request_by', { name: user_id === 0 ? t('brv_label_default') : user_name })}
        />
      ) : null}
      <View style={styles.buttons}>
        {item.isSent ? (
          <SentButton disabled />
        ) : (
          <PopupMenu options={options} optionItem={item} onPressView={send} disabled={item.isSending}>
            <SmallButton
              title={t(item.sent_at_date ? 'brv_label_send_request_again' : 'brv_label_send_request_now')}
              loading={item.isSending}
            />
          </PopupMenu>
        )}
        {item.type === 'internal_pool' && !isMarketplaceBooking ? (
          <SmallButton title={t('brv_label_assign_talent')} onPress={() => toggleAssignTalentSheet(item)} />
        ) : null}
      </View>
    </>
  )
}

/**
 * Only talents get here, as supplier rows are always available. `isSent` isn't cleared for them
 * after the list is read again, so the button stays green, yet it can be pressed to send once
 * more.
 */
function SendAnyway({ item, send }: BatchListItemProps) {
  const t = useT()
  // Only the first reason is shown; with an empty list there is no line at all.
  const [reason] = item.unavailability_reasons
  // There is no menu here because the option is fixed: `resendBody` adds `include_unavailable` for
  // 'send_intense' alone.
  const sendAnyway = () => send('send_intense', item)
  return (
    <>
      {reason ? (
        <Text
          {...NOTE}
          color="error"
          numberOfLines={1}
          text={wordsOf(t, `brv_label_${reason.key}`, { end_date: reason.data?.holiday_request_approved_to_date })}
        />
      ) : null}
      <View style={styles.buttons}>
        {item.isSent ? (
          <SentButton loading={item.isSending} onPress={sendAnyway} />
        ) : (
          <SmallButton title={t('brv_label_send_request_anyway')} loading={item.isSending} onPress={sendAnyway} />
        )}
      </View>
    </>
  )
}

const SmallButton = (props: ButtonProps) => <Button newDesignStytem type="outline" size="small" {...props} />

/**
 * The props come first, so callers can set `disabled`, `loading` or `onPress` but not the title or
 * the colours. In SmallButton they come last and can replace its defaults.
 */
function SentButton(props: ButtonProps) {
  const t = useT()
  return (
    <SmallButton
      {...props}
      title={t('brv_label_request_sent')}
      icon={<LineIcon name="check" size={16} color={palettes.white} />}
      buttonStyle={styles.success}
      titleStyle={globalStyles.colorWhite}
    />
  )
}

/**
 * Must stand above `styles`, which reads `palettes` while the module loads. The components read
 * both only when they are drawn.
 */
const { palettes, text } = theme.colors

/** What the headings share with the rows. */
export const COLUMNS = {
  chevron: { width: 20 },
  resource: { flex: 1 },
  time: { width: 88 },
} satisfies Record<string, ViewStyle>

/**
 * The 28 in `actions` is the chevron's width of 20 plus the line's gap of 8, so it has to change
 * along with either.
 */
const styles = {
  row: {
    ...globalStyles.bgWhite,
    ...globalStyles.borderBottom1,
    gap: 8,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  line: { ...globalStyles.rowAlignCenter, gap: 8 },
  sent: { ...globalStyles.rowAlignCenter, gap: 4 },
  // Below the name, not the chevron.
  actions: { gap: 8, paddingLeft: 28 },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  success: { backgroundColor: palettes.green3, borderColor: palettes.green3 },
} satisfies Record<string, TextStyle>
