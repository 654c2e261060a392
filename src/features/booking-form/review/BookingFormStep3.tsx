/*
 * Shows the last step of the booking form: a summary of what will be sent, with the button that
 * sends it. The hook supplies the form as it was filled in, the booking shaped for the detail
 * cards, and the state of sending; the cards take their content from these and change nothing.
 * Whether it is a marketplace booking decides which cards and schedule rows appear. The shifts
 * themselves open in a preview sheet.
 */
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import {
  AddressDetails,
  BookingOnBehalfDetails,
  ConfirmationDetails,
  NotificationsDetails,
  RenderBookingDates,
  RenderBookingDetails,
  RenderBookingTime,
  RenderBookingType,
  RenderMarketplaceDetails,
  ResourceDetails,
  ServiceDetails,
} from '@/features/bookings'
import { useT } from '@/i18n'
import {
  Attachment,
  BringIntoSight,
  Button,
  DetailCard,
  DetailRow,
  DetailValue,
  Footer,
  globalStyles,
  Link,
  Page,
  Text,
  useSheet,
  WarningBox,
} from '@/ui'
import { hasBreak } from '../body'
import { BookingsPreview } from '../repetition/BookingsPreview'
import { Stepper } from '../Stepper'
import { settingsOf } from './rules'
import { useBookingFormStep3 } from './useBookingFormStep3'

/**
 * Derived from the hook, so that Schedule and Attachments can be given the whole of states and
 * each takes what it needs.
 */
type Review = ReturnType<typeof useBookingFormStep3>['states']

/** Everything that was put together, before it is sent. */
export function BookingFormStep3() {
  const t = useT()
  const { isSupplier } = useUserSettingsContext()
  const { states, eventHandlers } = useBookingFormStep3()
  const { bookingForm: form, booking, isMarketplace, warning } = states
  const { isEmail, isPush } = form.confirmation_fills
  // The email type depends on isEmail, and whatever other type there is on isPush. With none left,
  // the notifications card is omitted.
  const notified = form.notification_types.filter(({ type }) => (type === 'email' ? isEmail : isPush))
  // The keys must stand in the same order as the names on the left. A missing party becomes an
  // empty name, so each card value is an object even without behalf_of.
  const [municipality, company, department, customer] = (
    ['municipality', 'company', 'department', 'customer'] as const
  ).map((each) => ({ name: form.behalf_of?.[each] ?? '' }))
  // In the footer, a text in states.end takes the place of the button, so nothing can be sent from
  // here while it is set. The warning is both the content of its box and the signal that brings it
  // into sight.
  return (
    <View style={globalStyles.container}>
      <Stepper height={1} step={3} totalSteps={3} />
      <Page
        contentContainerStyle={styles.page}
        footer={
          <Footer>
            {states.end ? (
              <Text
                size="size6"
                weight="bold"
                color="default"
                align="center"
                text={states.end}
                style={globalStyles.flex1}
              />
            ) : (
              <Button
                newDesignStytem
                title={t(form.isEdit ? 'brv_label_update' : 'brv_label_book_now')}
                loading={states.isSending}
                onPress={eventHandlers.book}
                containerStyle={globalStyles.width100}
              />
            )}
          </Footer>
        }
      >
        {warning ? (
          <BringIntoSight when={warning}>
            <View style={globalStyles.margin16}>
              <WarningBox reasons={warning} />
            </View>
          </BringIntoSight>
        ) : null}
        <Text
          size="size5"
          weight="bold"
          color="default"
          align="center"
          text={t('brv_booking_summary_heading_mobile', { service: t(booking.service?.name ?? '') })}
          style={globalStyles.margin16}
        />
        {isMarketplace ? null : <ServiceDetails booking={booking} />}
        <Schedule {...states} />
        {isMarketplace ? <RenderMarketplaceDetails.Container booking={booking} /> : null}
        {form.isRemoveAssignment && !form.force_assign ? (
          <ResourceDetails batchesSettings={settingsOf(form, isMarketplace)} />
        ) : null}
        <ConfirmationDetails confirmationFills={form.confirmation_fills} />
        <AddressDetails address={form.address} />
        {isSupplier && form.behalf_of ? (
          <BookingOnBehalfDetails
            municipality={municipality}
            company={company}
            department={department}
            customer={customer}
          />
        ) : null}
        <Attachments {...states} />
        {notified.length ? <NotificationsDetails notificationTypes={notified} /> : null}
      </Page>
    </View>
  )
}

/**
 * A marketplace booking gets the shared date, time and working time rows; others get a plain start
 * and end, and the number of bookings unless they are urgent.
 */
function Schedule({ bookingForm: form, booking, isMarketplace }: Review) {
  const t = useT()
  // One sheet serves both ways in: the timeslots link of a marketplace booking and the row with
  // the number of bookings. It is rendered after the rows, whichever of them are shown.
  const preview = useSheet()
  // Wrapped so that the press event isn't handed to open, which takes a value elsewhere, such as
  // the shift to edit.
  const openPreview = () => preview.open()
  // A form without bookings counts as 0, and the preview gets an empty list in the same case.
  const count = form.bookings?.length ?? 0
  return (
    <DetailCard heading={t('brv_label_booking_details')}>
      <RenderBookingType booking={booking} />
      {isMarketplace ? (
        <>
          <RenderBookingDates booking={booking} />
          <RenderBookingTime booking={booking} onPressViewTimeslots={openPreview} />
          <RenderBookingDetails.BookingWorkingTime booking={booking} />
        </>
      ) : (
        <>
          <DetailRow label={t('brv_label_start_date')} value={booking.start_date} />
          <DetailRow label={t('brv_label_end_date')} value={booking.end_date} />
        </>
      )}
      {isMarketplace || form.is_urgent ? null : (
        <DetailRow
          label={t('brv_label_no_of_bookings')}
          isPressable
          onPress={openPreview}
          hasOwnControl
          renderValue={
            <View style={[globalStyles.row, globalStyles.gap8]}>
              <DetailValue>{count}</DetailValue>
              <Link
                weight="semibold"
                text={t(form.is_single_timeslot ? 'brv_label_view_booking' : 'brv_label_view_bookings')}
                onPress={openPreview}
              />
            </View>
          }
        />
      )}
      {hasBreak(form) ? (
        <DetailRow label={t('brv_label_break')} value={`${Number(form.minutes)}min`} capitalize={false} />
      ) : null}
      <RenderBookingDetails.BookingNotes booking={booking} />
      <BookingsPreview reference={preview.reference} shifts={form.bookings ?? []} />
    </DetailCard>
  )
}

/**
 * Files are listed without a close button, since they are only looked at here. An empty list shows
 * a text instead.
 */
function Attachments({ bookingForm: { booking_files: files } }: Review) {
  const t = useT()
  return (
    <DetailCard heading={t('brv_label_attachments')}>
      <View style={styles.files}>
        {files.map(({ id, name, type, image_url, ...file }) => {
          // A file that carries a localUri is shown from there, any other from its image_url; an
          // empty localUri falls through to image_url as well. The "in" check comes first because
          // not every kind of file in the list has that field, and TypeScript would refuse to read
          // it otherwise.
          const address = ('localUri' in file && file.localUri) || image_url
          return (
            <Attachment
              key={id}
              name={name}
              fileType={type}
              photo={address}
              image_url={address}
              showCloseButton={false}
            />
          )
        })}
        {files.length ? null : <DetailValue>{t('brv_label_no_attachments')}</DetailValue>}
      </View>
    </DetailCard>
  )
}

/**
 * The bottom padding overrides the general 0, leaving room beneath the last card while the cards
 * reach the edges.
 */
const styles = { page: { padding: 0, paddingBottom: 32 }, files: { gap: 8, marginTop: 8 } } as const
