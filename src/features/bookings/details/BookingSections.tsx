/*
 * Stacks the cards that describe a booking. Two records run through it: `own`, the viewer's share,
 * feeds the booking details and the talents, while `booking`, the whole, feeds service, address,
 * attachments and the other cards. Cards that depend on optional data are left out when it is
 * missing. `KnownSections` is the short form, shown while only a preview of the booking is at
 * hand.
 */
import type { ReactNode } from 'react'
import { useT } from '@/i18n'
import { DetailCard } from '@/ui'
import { talentsOf, type ShownBooking } from '../rules'
import { AddressDetails } from './cards/AddressDetails'
import { AttachmentsDetails } from './cards/AttachmentsDetails'
import { BookingOnBehalfDetails } from './cards/BookingOnBehalfDetails'
import { ConfirmationDetails } from './cards/ConfirmationDetails'
import { NotificationsDetails } from './cards/NotificationsDetails'
import { RenderBookingDetails } from './cards/RenderBookingDetails'
import { RenderMarketplaceDetails } from './cards/RenderMarketplaceDetails'
import { ResourceDetails } from './cards/ResourceDetails'
import { ServiceDetails } from './cards/ServiceDetails'
import { TalentDetails } from './cards/TalentDetails'

/**
 * Keyed by card, so that settings for one card reach it without touching the others.
 */
export type SectionsConfig = { booking_details?: { showBookingDetailsHeading?: boolean } }

type BookingSectionsProps = {
  booking: ShownBooking
  /** What of it concerns the viewer, where that isn't all. */
  own?: ShownBooking
  /**
   * Not enough by itself: the talent card also needs at least one talent in `own`.
   */
  showTalentDetails?: boolean
  config?: SectionsConfig
  onCancelTimeslot?: () => void
  children?: ReactNode
}

/** All that is told of a booking, card by card. */
export function BookingSections(props: BookingSectionsProps) {
  // With no share given, the whole booking counts as the viewer's own, and both records are the
  // same object.
  const { booking, own = booking, showTalentDetails = false, config, onCancelTimeslot, children } = props
  const { department, batches_settings, notification_types, confirmation_fill, isSubBooking } = booking
  // Taken from `own`, so a viewer with a share sees the talents of that share only. The card gets
  // them in a fresh array on a copy of the record, which leaves `own` unchanged.
  const talents = talentsOf(own)
  return (
    <>
      <RenderBookingDetails.Container
        booking={own}
        isSubBooking={isSubBooking}
        onCancelTimeslot={onCancelTimeslot}
        config={config?.booking_details}
      />
      {booking.accepts_proposals ? (
        <RenderMarketplaceDetails.Container booking={booking} />
      ) : (
        <ServiceDetails booking={booking} />
      )}
      {showTalentDetails && talents.length ? (
        <TalentDetails booking={{ ...own, assigned_booking_talents: [...talents] }} />
      ) : null}
      <AddressDetails address={booking.address} />
      <ConfirmationDetails confirmationFills={confirmation_fill} />
      {batches_settings?.pools_config?.order?.length ? <ResourceDetails batchesSettings={batches_settings} /> : null}
      {booking.middleman_department_id ? (
        <BookingOnBehalfDetails
          company={department?.company}
          department={department}
          municipality={department?.company?.municipality}
          customer={booking.customer}
        />
      ) : null}
      <AttachmentsDetails attachments={booking.files} />
      {notification_types?.length ? <NotificationsDetails notificationTypes={notification_types} /> : null}
      {children}
    </>
  )
}

/** What a list knows for certain of one of its bookings. */
export function KnownSections({ booking }: { booking: ShownBooking }) {
  // Limited to id, dates and time. Service, address and the rest wait for the full record, as a
  // preview may lack them and an empty card would look like a fact.
  const t = useT()
  return (
    <DetailCard heading={t('brv_label_booking_details')}>
      <RenderBookingDetails.BookingID booking={booking} />
      <RenderBookingDetails.BookingDates booking={booking} isSubBooking={booking.isSubBooking} />
      <RenderBookingDetails.BookingTime booking={booking} />
    </DetailCard>
  )
}
