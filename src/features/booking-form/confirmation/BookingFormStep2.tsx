/*
 * Renders the second of three steps of the booking form from a single call of
 * `useBookingFormStep2`. The hook's states flow down to the asked fields, the address and the
 * notifications, and each change goes back through its event handlers into the form, so nothing
 * typed is kept here. The link in the header runs `validateAndMove`, which either puts errors into
 * those same states or goes on to the next step.
 */
import { useRef } from 'react'
import { View, type TextInput } from 'react-native'
import { ASSIGNED } from '@/api/constants/bookings'
import { booking } from '@/api/validators'
import { useT } from '@/i18n'
import {
  Card,
  Divider,
  globalStyles,
  HeaderLink,
  Input,
  NotLoaded,
  Page,
  SmallSpinner,
  SuggestionsMultiInput,
  useHeaderRight,
} from '@/ui'
import { SearchableAddressesSheet } from '../address/SearchableAddressesSheet'
import { Stepper } from '../Stepper'
import { SwitchRow } from '../SwitchRow'
import { ConfirmationField } from './ConfirmationField'
import { useBookingFormStep2, type ConfirmationStep } from './useBookingFormStep2'

/** Who confirms the booking, where it takes place, and who is told about it. */
export function BookingFormStep2() {
  const t = useT()
  // Called once and handed down whole: the errors are state of this hook, so a part that called it
  // for itself wouldn't see what `validateAndMove` found.
  const step = useBookingFormStep2()
  const { bookingForm, details, isLoading, isReady, loadingError } = step.states
  const { validateAndMove, changeNote, reload } = step.eventHandlers
  // The link follows `isReady` because `validateAndMove` doesn't look at it: until the settings
  // are there, `details` can be incomplete, and a required field that isn't listed yet wouldn't be
  // asked for.
  useHeaderRight(<HeaderLink text={t('brv_label_next')} weight="bold" isActive={isReady} onPress={validateAndMove} />)
  // Notes, address and notifications stay on screen while the settings load or when they failed;
  // only the asked fields depend on them.
  return (
    <View style={globalStyles.container}>
      <Stepper height={1} step={2} totalSteps={3} />
      <Page contentContainerStyle={globalStyles.gap8}>
        <Divider text={t('brv_label_confirm_fields')} />
        {isLoading ? <SmallSpinner /> : null}
        {loadingError ? <NotLoaded error={loadingError} onReload={reload} /> : null}
        {details.length ? (
          <Card.CardWrapper>
            {details.map((item) => (
              <ConfirmationField key={item.field} item={item} step={step} />
            ))}
          </Card.CardWrapper>
        ) : null}
        <Card.CardWrapper>
          <Input
            label={t('brv_label_booking_notes')}
            placeholder={t('brv_label_booking_notes')}
            conditionalPlaceholder
            multiline
            value={bookingForm.note}
            onChangeText={changeNote}
            containerStyle={[styles.field, styles.note]}
          />
        </Card.CardWrapper>
        <Place {...step} />
        <Notified {...step} />
      </Page>
    </View>
  )
}

function Place({ states, eventHandlers }: ConfirmationStep) {
  const t = useT()
  const instruction = useRef<TextInput>(null)
  // Carries the choice from `onAddressSelect` to `onClose`. As a ref it causes no render, and
  // `onClose` reads its current value whichever render that handler came from.
  const isChosenAnew = useRef(false)
  const { address, status_id } = states.bookingForm
  // An assigned booking keeps its place: the sheet and the instruction are both disabled, and the
  // card turns dark.
  const isLocked = status_id === ASSIGNED
  return (
    <>
      <Divider text={t('brv_label_address_details')} />
      <Card.CardWrapper style={isLocked && globalStyles.bgDark}>
        <SearchableAddressesSheet
          selectedAddress={address}
          onAddressSelect={(place) => {
            isChosenAnew.current = true
            eventHandlers.selectAddress(place)
          }}
          onClose={() => {
            // Focus waits until the sheet is closed, and moves only if an address was picked and
            // it brought an instruction, which the user may want to adapt. Closing without a
            // choice leaves the focus alone.
            if (isChosenAnew.current && address.other_instruction) instruction.current?.focus()
            // Reset on every close, or a later visit without a choice would move the focus too.
            isChosenAnew.current = false
          }}
          error={states.errors.address_1}
          disabled={isLocked}
          containerStyle={[styles.field, styles.ruled]}
        />
        <Input
          reference={instruction}
          label={t('brv_label_other_instruction')}
          value={address.other_instruction}
          onChangeText={eventHandlers.changeInstruction}
          disabled={isLocked}
          containerStyle={styles.field}
        />
      </Card.CardWrapper>
    </>
  )
}

const textOf = (text: string) => text

/**
 * The email switch passes on `isOn` alone, so that `handleEmailChange` falls back to the addresses
 * already listed; saving the list passes the new addresses and keeps the switch on. While the
 * switch is off the list is hidden, not emptied.
 */
function Notified({ states, eventHandlers }: ConfirmationStep) {
  const t = useT()
  const { bookingForm, emails, suggestions, errors } = states
  // The fills may lack either switch; a missing one counts as off.
  const { isEmail = false, isPush = false } = bookingForm.confirmation_fills
  return (
    <>
      <Divider text={t('brv_label_notification_details')} />
      <Card.CardWrapper>
        <SwitchRow
          label={t('brv_label_email_notifications')}
          value={isEmail}
          onValueChange={(isOn) => eventHandlers.handleEmailChange(isOn)}
          isLastItem={!isEmail}
        />
        {isEmail ? (
          <SuggestionsMultiInput
            label={t('brv_label_emails')}
            headerTitle="brv_label_additional_emails"
            sheetInputLabel={t('brv_label_additional_emails')}
            placeholder={t('brv_label_email')}
            data={emails}
            labelExtractor={textOf}
            suggestions={suggestions?.email?.options}
            type="email"
            name="email"
            isRequired
            validationHook={booking.booking_email}
            inputProps={{ inputMode: 'email' }}
            showBottomButton
            bottomButtonTitle={t('brv_label_save_changes')}
            onBottomButtonPress={(recipients) => eventHandlers.handleEmailChange(true, recipients)}
            error={errors.email}
          />
        ) : null}
      </Card.CardWrapper>
      <Card.CardWrapper>
        <SwitchRow
          label={t('brv_label_push_notification')}
          value={isPush}
          onValueChange={eventHandlers.handlePushNotificationChange}
          isLastItem
        />
      </Card.CardWrapper>
    </>
  )
}

const styles = {
  field: { borderWidth: 0, borderRadius: 0 },
  ruled: { borderBottomWidth: 1 },
  note: { minHeight: 90 },
} as const
