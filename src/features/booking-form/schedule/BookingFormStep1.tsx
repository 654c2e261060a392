/*
 * Lays out the first step of the booking form and joins its sections to one hook,
 * `useBookingFormStep1`, which holds the errors, the waiting state and the handlers. The sections
 * read and write the form through the context; just what they must share beyond it is handed down
 * as props. A `shift` in the context turns the step into the whole form: the stepper and the link
 * to the next step give way to a footer button that books at once.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { Button, Footer, globalStyles, HeaderLink, Page, useHeaderRight } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { isAssigned } from '../form'
import { MarketPlaceDetails } from '../marketplace/MarketPlaceDetails'
import { Stepper } from '../Stepper'
import { Assignment } from './Assignment'
import { Attachments } from './Attachments'
import { BreakCard } from './BreakCard'
import { ScheduleCard } from './ScheduleCard'
import { useBookingFormStep1 } from './useBookingFormStep1'

/** When, and who is asked. A day of the scheduling board is booked from here at once. */
export function BookingFormStep1() {
  const t = useT()
  const { bookingForm, isMarketplace, shift } = useBookingFormContext()
  const { states, setters, memos, eventHandlers, apis } = useBookingFormStep1()
  const { errors, isWaiting } = states
  // Called with null for a shift instead of being skipped, since hooks must run in the same order
  // on each render.
  useHeaderRight(
    shift ? null : (
      <HeaderLink
        text={t('brv_label_next')}
        weight="bold"
        isActive={memos.canGoOn}
        isBusy={isWaiting}
        onPress={eventHandlers.handleNext}
      />
    ),
  )
  // While the step waits, the page takes no presses, so the form can't change under the running
  // request. A booking that is assigned already gets no section for choosing recipients.
  return (
    <View style={globalStyles.container}>
      {shift ? null : <Stepper height={2} step={1} totalSteps={3} />}
      <Page
        pointerEvents={isWaiting ? 'none' : 'auto'}
        contentContainerStyle={globalStyles.gap16}
        footer={
          shift ? (
            <Footer>
              <Button
                newDesignStytem
                title="Create shift"
                loading={states.isSending}
                disabled={!memos.canGoOn}
                onPress={eventHandlers.onBookNow}
                containerStyle={globalStyles.width100}
              />
            </Footer>
          ) : null
        }
      >
        <ScheduleCard schedule={apis.schedule} shifts={apis.shifts} />
        <BreakCard error={errors.minutes ? t('minutes can only be a number') : null} />
        {isMarketplace ? <MarketPlaceDetails /> : null}
        {isAssigned(bookingForm) ? null : (
          <Assignment
            isTalentMissing={errors.talent}
            onChooseTalent={eventHandlers.clearErrors}
            recipients={apis.recipients}
          />
        )}
        <Attachments onUploading={setters.setIsUploading} />
      </Page>
    </View>
  )
}
