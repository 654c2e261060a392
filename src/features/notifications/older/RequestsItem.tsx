/*
 * Shows one requested booking as a row: who needs which service, how long ago it was asked, the
 * period and the number. Pressing the row or its details button calls the same handler. The row
 * keeps no state: `progress` comes from the parent and decides whether the reply buttons or the
 * outcome is drawn, while the answers go back up through `onIgnore` and `take` with the id of the
 * booking.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type TextStyle } from 'react-native'
import type { Booking } from '@/api/bookings'
import { getAge } from '@/api/helpers/timeAgo'
import { FACT, TITLE } from '@/features/bookings'
import { useT } from '@/i18n'
import { Avatar, globalStyles, LineIcon, NO_CONTROL, Text, theme, Touchable } from '@/ui'
import { ReplyButton, ReplyButtons } from '../ReplyButtons'
import { openSpan } from '../openPart'
import type { Progress } from '../useProgress'
import { getRange } from './rules'

/**
 * Shared by the row, the list and the details, so that a booking can be answered in the same way
 * from either place.
 */
export type RequestActions = {
  /**
   * Undefined until the user answers. "accept" and "decline" mark an answer under way, "accepted"
   * and "declined" one that has been given.
   */
  progress?: Progress
  onIgnore: (id: number) => unknown
  /** A talent accepts; a supplier chooses one of its talents. */
  take: { title: string; onPress: (id: number) => unknown }
}

type RequestsItemProps = RequestActions & { booking: Booking; onViewItemDetails: () => void }

/**
 * While an answer is under way the pressed button shows that it is loading and both answers are
 * disabled, so a second one can't be sent meanwhile. With "decline", for example, the ignore
 * button loads and the solid one is merely disabled; details stay available.
 */
export function RequestsItem({ booking, progress, onIgnore, take, onViewItemDetails }: RequestsItemProps) {
  const t = useT()
  const { id, created_at, department, service } = booking
  // Also passed to the reply buttons as `about`, since their titles are the same in all rows and
  // don't tell which booking they belong to.
  const number = `${t('brv_label_id')}: ${id}`
  return (
    <Touchable {...NO_CONTROL} hitSlop={0} onPress={onViewItemDetails} style={styles.row}>
      <Avatar shape="square" size={32} />
      <View style={styles.facts}>
        <View style={styles.head}>
          <Text
            {...TITLE}
            text={`${department?.name ?? ''} ${t('brv_label_needs_a')} ${t(service?.name ?? '')}`}
            style={styles.title}
          />
          <Text {...FACT} text={getAge(created_at)} />
        </View>
        <View style={styles.period}>
          <Ionicons name="calendar-outline" size={16} color={palettes.gray4} aria-hidden />
          <Text {...FACT} text={getRange(openSpan(booking))} />
        </View>
        <Text {...FACT} text={number} />
        {progress === 'accepted' || progress === 'declined' ? (
          <Outcome isAccepted={progress === 'accepted'} />
        ) : (
          <ReplyButtons>
            <ReplyButton about={number} title={t('brv_label_details')} onPress={onViewItemDetails} />
            <ReplyButton
              about={number}
              title={t('brv_label_ignore')}
              loading={progress === 'decline'}
              disabled={Boolean(progress)}
              onPress={() => onIgnore(id)}
            />
            <ReplyButton
              about={number}
              type="solid"
              title={take.title}
              loading={progress === 'accept'}
              disabled={Boolean(progress)}
              onPress={() => take.onPress(id)}
            />
          </ReplyButtons>
        )}
      </View>
    </Touchable>
  )
}

/**
 * Takes the place of the buttons once the answer is given. Both outcomes carry the check mark; the
 * filled green box or the red outline, and the label, tell them apart.
 */
function Outcome({ isAccepted }: { isAccepted: boolean }) {
  const t = useT()
  const color = isAccepted ? 'white' : 'red3'
  return (
    <View style={[styles.outcome, isAccepted && styles.accepted]}>
      <LineIcon name="check" size={18} color={palettes[color]} />
      <Text
        size="size6"
        weight="semibold"
        color={color}
        text={t(isAccepted ? 'brv_label_accepted' : 'brv_label_ignored')}
      />
    </View>
  )
}

/**
 * Must stand above `styles`, which reads it while the module loads. The components above can use
 * it too, because they run later.
 */
const { palettes } = theme.colors

const styles = {
  row: { ...globalStyles.row, ...globalStyles.bgWhite, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  facts: { flex: 1, gap: 4 },
  head: { ...globalStyles.rowSpaceBetween, alignItems: 'flex-start', gap: 8 },
  title: { flexShrink: 1, maxWidth: '80%' },
  period: { flexDirection: 'row', gap: 6 },
  outcome: {
    ...globalStyles.rowAlignCenter,
    gap: 6,
    alignSelf: 'flex-start',
    marginTop: 8,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderWidth: 1,
    borderColor: palettes.red3,
    borderRadius: 8,
  },
  accepted: { borderColor: palettes.green3, backgroundColor: palettes.green3 },
} satisfies Record<string, TextStyle>
