/*
 * Shows who a booking goes to, and lets the user change it. The switch turns assignment on or off;
 * while it is on, `force_assign` decides between one chosen talent and the pools, the latter with
 * the interval between requests. None of these choices is kept here: each press writes to the
 * booking form context, and the next render reads the outcome back from there. In the marketplace
 * form the checkbox for `force_assign` is left out, so the flag can't be changed from this
 * section.
 */
import type { ViewStyle } from 'react-native'
import { ForceAssignTalentSheet } from '@/features/bookings'
import { useT } from '@/i18n'
import { BringIntoSight, Card, Checkbox, Divider, globalStyles, LineIcon, Text, theme, Touchable, useSheet } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { SendInterval } from '../pools/SendInterval'
import type { useRecipients } from '../pools/useRecipients'
import { UserPools } from '../pools/UserPools'

type AssignmentProps = {
  isTalentMissing: boolean
  onChooseTalent: () => void
  recipients: ReturnType<typeof useRecipients>
}

/** Who gets the booking: pools that are asked one after the other, a certain talent, or nobody yet. */
export function Assignment(props: AssignmentProps) {
  const t = useT()
  const { bookingForm, isMarketplace, onUpdateBookingFormState } = useBookingFormContext()
  // True means that somebody is to be assigned, whatever the name suggests: the card shows, and
  // the button offers to remove it. The press writes just this flag, without clearing the talent
  // or the pools.
  const { isRemoveAssignment: isOn, force_assign, pools_config } = bookingForm
  return (
    <>
      <Divider text={t('brv_label_assignment')} style={globalStyles.marginVertical0} />
      <Switch isOn={isOn} onPress={() => onUpdateBookingFormState({ isRemoveAssignment: !isOn })} />
      {isOn ? (
        <Card.CardWrapper style={styles.card}>
          {isMarketplace ? null : (
            <Checkbox
              value={force_assign}
              onValueChange={(isForced) => onUpdateBookingFormState({ force_assign: isForced })}
              label={t('brv_label_force_assign_to_talent')}
            />
          )}
          {force_assign ? <TalentField {...props} /> : <UserPools prepare={props.recipients.ask} />}
        </Card.CardWrapper>
      ) : null}
      {isOn && !force_assign ? (
        <SendInterval
          title={t('brv_label_sent_request_to_next_pool_after')}
          value={pools_config}
          onChange={(interval) =>
            onUpdateBookingFormState((form) => ({ pools_config: { ...form.pools_config, ...interval } }))
          }
        />
      ) : null}
    </>
  )
}

function Switch({ isOn, onPress }: { isOn: boolean; onPress: () => void }) {
  const t = useT()
  return (
    <Touchable onPress={onPress} style={[styles.switch, !isOn && styles.off]}>
      <LineIcon name={isOn ? 'close' : 'add'} size={18} color={isOn ? palettes.gray5 : palettes.white} />
      <Text
        text={t(isOn ? 'brv_label_remove_assignment' : 'brv_label_add_assignee')}
        size="size6"
        color={isOn ? 'default' : 'white'}
      />
    </Touchable>
  )
}

/**
 * When no talent was chosen, `isTalentMissing` turns the text red and has the field brought into
 * sight.
 */
function TalentField({ isTalentMissing, onChooseTalent }: Omit<AssignmentProps, 'recipients'>) {
  const t = useT()
  const { bookingForm, onUpdateBookingFormState } = useBookingFormContext()
  // The name shows only together with an `assigned_talent_id`; without the id the prompt to choose
  // stands there, even if `forceAssignToTalent` still holds a name.
  const { service_id, start_date, end_date, questions, assigned_talent_id, forceAssignToTalent } = bookingForm
  const sheet = useSheet()
  return (
    <BringIntoSight when={isTalentMissing}>
      <Touchable onPress={() => sheet.open()} style={globalStyles.rowSpaceBetween}>
        <Text
          text={(assigned_talent_id && forceAssignToTalent.name) || t('brv_label_select_talent')}
          size="size6"
          weight="semibold"
          color={isTalentMissing ? 'error' : 'default'}
        />
        <LineIcon name="chevron-right" size={20} color={palettes.gray5} />
      </Touchable>
      <ForceAssignTalentSheet
        reference={sheet.reference}
        booking={{ service: { id: service_id }, start_date, end_date, questions }}
        requestsSentTo={assigned_talent_id ? { [assigned_talent_id]: true } : null}
        onSendRequest={({ item }) => {
          // Tells the step first, which clears its errors, then stores id and talent in one
          // update, so that the name shown belongs to the id.
          onChooseTalent()
          onUpdateBookingFormState({ assigned_talent_id: item.id, forceAssignToTalent: item })
        }}
      />
    </BringIntoSight>
  )
}

/**
 * The components above read this when they render, after the module has loaded. `styles` reads it
 * while the module loads, so it has to stay below this line.
 */
const { palettes, border } = theme.colors

const styles = {
  card: { gap: 14, padding: 12 },
  switch: {
    ...globalStyles.rowAlignCenter,
    gap: 8,
    padding: 14,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: border.default,
    backgroundColor: palettes.white,
  },
  off: { borderColor: palettes.blue3, backgroundColor: palettes.blue3 },
} satisfies Record<string, ViewStyle>
