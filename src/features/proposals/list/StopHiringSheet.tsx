/*
 * Explains the consequences of stopping and sends the request when the bottom button is pressed.
 * The figures come from the booking query, while the request goes through the shared context, so
 * the header's menu learns of it too. A further warning appears when no shift of the loaded
 * booking is filled.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import type { ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Card, globalStyles, SheetContent, SheetModal, Text, theme, type SheetReference } from '@/ui'
import { useBookingProposalsContext, useProposedBooking } from './BookingProposalsContext'

/** Says what it means to take no more proposals, before that is done. */
export function StopHiringSheet({ reference }: { reference: { current: SheetReference | null } }) {
  const t = useT()
  const { events } = useBookingProposalsContext()
  const { booking } = useProposedBooking()
  // Without a booking both counts are 0, which looks like a booking with nothing filled. The
  // warning below therefore asks for the booking too: it shows for 0 of 5 shifts, but not for 2 of
  // 5 or while nothing is loaded.
  const { assigned_timeslots_count = 0, timeslots_count = 0 } = booking ?? {}

  const stop = async (close: () => void) => {
    // The sheet closes only after the change has worked; otherwise it stays open for another try.
    // A booking that isn't loaded is no obstacle, as the handler falls back to an empty object and
    // takes the id from the context.
    if (await events.handleStopHiring(booking)) close()
  }
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_stop_hiring')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_stop_hiring')}
      render={(close) => (
        <SheetContent onBottomButtonPress={() => stop(close)}>
          <Card.CardWrapper style={styles.card}>
            <MaterialIcons name="info-outline" size={32} color={theme.colors.palettes.blue3} />
            <Text size="size5" weight="bold" color="default" text={t('brv_label_important_notice')} />
            <Text
              size="size6"
              color="default"
              align="center"
              text={t('brv_label_hiring_stops_important_notice_message', {
                filled_timeslots: assigned_timeslots_count,
                total_timeslots: timeslots_count,
              })}
            />
            {!booking || assigned_timeslots_count ? null : (
              <Text
                size="size6"
                weight="bold"
                color="error"
                align="center"
                text={t('brv_label_hiring_stops_cancels')}
              />
            )}
          </Card.CardWrapper>
        </SheetContent>
      )}
    />
  )
}

const styles = {
  card: { alignItems: 'center', gap: 12, padding: 16, ...globalStyles.marginTop8 },
} satisfies Record<string, ViewStyle>
