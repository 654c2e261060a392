/*
 * Draws one talent in the list of those who could take a booking, with buttons to assign or ask
 * them, or a warning if they are unavailable. `TalentsItem` builds the row and passes its own
 * props on to `Buttons` or `Warning`, depending on `sendable`. It holds no state: what is sent,
 * busy or explained comes from the caller, and presses go back with the talent.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View, type TextStyle } from 'react-native'
import type { Talent } from '@/api/users'
import { useT } from '@/i18n'
import { Button, globalStyles, LineIcon, NO_CONTROL, Text, theme, Touchable, useLargeTexts } from '@/ui'
import { NOTE } from '../looks'
import { TalentHead, TALENT_ROW } from './TalentHead'

type TalentsItemProps = {
  item: Talent
  service?: { name?: string | null } | null
  requestSent?: boolean
  /** Somebody is being chosen already. */
  isBusy?: boolean
  /** Tells how many conflicts stand in the talent's way. */
  isExplained: boolean
  /**
   * The caller decides what becomes of `isExplained`, which then comes back as a prop.
   */
  onExplain: (talent: Talent) => void
  /** The whole row sends a request, and has a mark once that is sent. */
  renderSelectedIcon: boolean
  /** Each may answer a promise: its button takes no further press until that is settled. */
  onSendRequestBtnPress: (talent: Talent) => unknown
  /**
   * Without it there is no button to assign, only the one to send a request.
   */
  onAssignBtnPress?: (talent: Talent) => unknown
}

/** A talent who could get the booking, or may at least be asked. */
export function TalentsItem(props: TalentsItemProps) {
  // `requestSent` reaches `TalentHead` only with `renderSelectedIcon`; otherwise `isMarked` stays
  // undefined, which leaves no empty space in front of the avatar.
  const { item, service, requestSent = false, isExplained, renderSelectedIcon, onSendRequestBtnPress } = props
  const t = useT()
  // With large texts the service name may be wider than half the line, and the line wraps.
  const isLarge = useLargeTexts()
  // A missing `sendable` counts as unavailable.
  const isAvailable = Boolean(item.sendable)
  const row = (
    <>
      <TalentHead talent={item} isMarked={renderSelectedIcon ? requestSent : undefined}>
        <View style={styles.line}>
          {service?.name ? (
            <Text {...NOTE} numberOfLines={1} text={t(service.name)} style={!isLarge && styles.service} />
          ) : null}
          {service?.name ? <Text {...NOTE}>•</Text> : null}
          <Text {...NOTE} text={t(isAvailable ? 'brv_label_available' : 'brv_label_unavailable')} />
        </View>
        {!isAvailable && isExplained ? (
          <Text
            {...NOTE}
            text={t('brv_label_found_no_of_conflicts_talent_is_unlikely_to_be_available', {
              conflicts_count: item.non_sendable_reasons?.length ?? 0,
            })}
          />
        ) : null}
      </TalentHead>
      {isAvailable ? <Buttons {...props} /> : <Warning {...props} />}
    </>
  )
  // Here only the controls inside the row react to a press.
  if (!renderSelectedIcon) return <View style={TALENT_ROW}>{row}</View>
  return (
    <Touchable {...NO_CONTROL} hitSlop={0} onPress={() => onSendRequestBtnPress(item)} style={TALENT_ROW}>
      {row}
    </Touchable>
  )
}

/**
 * While `isBusy` is set, assigning is disabled. The round button is disabled by `requestSent`
 * instead, and then shows a check mark in place of the send icon.
 */
function Buttons({ item, requestSent = false, isBusy, onSendRequestBtnPress, onAssignBtnPress }: TalentsItemProps) {
  const t = useT()
  // An empty name also falls back to the email. The labels include it because the same buttons are
  // repeated in each row, and a screen reader could not tell them apart.
  const name = item.name || item.email
  return (
    <View style={styles.buttons}>
      {onAssignBtnPress ? (
        <Button
          newDesignStytem
          type="outline"
          size="small"
          title={t('brv_label_assign')}
          accessibilityLabel={`${t('brv_label_assign')}, ${name}`}
          disabled={isBusy}
          onPress={() => onAssignBtnPress(item)}
          buttonStyle={globalStyles.bgWhite}
        />
      ) : null}
      <Touchable
        accessibilityLabel={`${t(requestSent ? 'brv_label_request_sent' : 'brv_label_send_request_now')}, ${name}`}
        disabled={requestSent}
        hitSlop={4}
        onPress={() => onSendRequestBtnPress(item)}
        style={[styles.send, requestSent && styles.sent]}
      >
        {requestSent ? (
          <LineIcon name="check" size={18} color={palettes.green3} />
        ) : (
          <MaterialIcons name="send" size={18} color={palettes.white} />
        )}
      </Touchable>
    </View>
  )
}

/**
 * `aria-expanded` tells a screen reader whether the number of conflicts is on show below the name.
 */
function Warning({ item, isExplained, onExplain }: TalentsItemProps) {
  const t = useT()
  return (
    <Touchable
      accessibilityLabel={`${t('brv_label_unavailable')}, ${item.name || item.email}`}
      aria-expanded={isExplained}
      onPress={() => onExplain(item)}
    >
      <MaterialIcons name="error-outline" size={22} color={text.error} />
    </Touchable>
  )
}

/**
 * These are colours: `text.error` is a colour, not a message. The components above read them only
 * when they render, after the module has loaded.
 */
const { palettes, text } = theme.colors

/**
 * Typed as `TextStyle` because `service` is given to a `Text`; the others are plain view styles,
 * which that type includes.
 */
const styles = {
  line: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  service: { maxWidth: '50%' },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  send: { ...globalStyles.center, width: 36, height: 34, borderRadius: 8, backgroundColor: palettes.blue3 },
  sent: { ...globalStyles.border1, backgroundColor: palettes.white },
} satisfies Record<string, TextStyle>
