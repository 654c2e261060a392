/*
 * Draws one card for the talents assigned to a booking: a block per talent, parted by a line, then
 * the answers to the service's questions and the caller's rows. Assignments are first grouped by
 * talent, so somebody with several timeslots gets one block. E-mail and phone appear only for the
 * talent whose id equals contactOf.
 */
import { Fragment, type ReactNode } from 'react'
import { View } from 'react-native'
import type { Person } from '@/api/bookings'
import { useT } from '@/i18n'
import { DetailCard, DetailRow, globalStyles, Rating } from '@/ui'
import { shareOfTalent } from '../../share'
import { groupByTalent, type GivenBooking } from '../../rules'
import { RenderAssignedTalentTimeslots } from './RenderBookingDetails'
import { ServiceAnswers } from './ServiceAnswers'

type RatedTalent = Person & { overall_feedback_rating?: number | null; talent_rating?: number | null }

/**
 * Taken from the return type of groupByTalent, so the props of a block follow any change there.
 */
type Assignments = ReturnType<typeof groupByTalent>[number]

type TalentDetailsProps = {
  booking: GivenBooking
  /** Which talent's e-mail address and phone number are told. */
  contactOf?: number
  /** Further rows. */
  children?: ReactNode
}

/** Who has the booking. */
export function TalentDetails({ booking, contactOf, children }: TalentDetailsProps) {
  const t = useT()
  // The heading is plural from two talents on. With none the card still shows, with the answers
  // and the further rows.
  const talents = groupByTalent(booking?.assigned_booking_talents)
  return (
    <DetailCard heading={t(talents.length > 1 ? 'brv_label_talents_detail' : 'brv_label_talent_details')}>
      {talents.map((talent, index) => (
        <Fragment key={talent.id}>
          {index > 0 ? <View style={[globalStyles.itemSeperator, globalStyles.marginTop12]} /> : null}
          <Talent booking={booking} hasContact={talent.id === contactOf} {...talent} />
        </Fragment>
      ))}
      <ServiceAnswers booking={booking} />
      {children}
    </DetailCard>
  )
}

type TalentProps = Assignments & { booking: GivenBooking; hasContact: boolean }

function Talent({ booking, hasContact, id, talent, assigned_timeslots }: TalentProps) {
  const t = useT()
  // A wider type instead of a cast: the rating fields are optional, so a plain Person fits.
  const rated: RatedTalent | undefined = talent
  // RenderAssignedTalentTimeslots needs a booking cut down to one talent. The talent's first
  // timeslot is set after the spread, so it wins over an assignment that is already in the share.
  const ownPart = { ...shareOfTalent(booking ?? {}, id), assigned_booking_talent: assigned_timeslots[0] }
  // The rating falls through on 0 as well as on null: an overall rating of 0 with a talent rating
  // of 4 gives 4, and with neither it is 0.
  return (
    <>
      <DetailRow label={t('brv_label_assigned_talent')} value={talent?.name} />
      {booking?.accepts_proposals ? (
        <RenderAssignedTalentTimeslots booking={ownPart} count={assigned_timeslots.length} />
      ) : null}
      <DetailRow
        label={t('brv_label_rating')}
        renderValue={
          <Rating
            readonly
            imageSize={16}
            startingValue={rated?.overall_feedback_rating || rated?.talent_rating || 0}
            style={globalStyles.alignSelfStart}
          />
        }
      />
      {hasContact ? (
        <>
          <DetailRow label={t('brv_label_email')} value={talent?.email} capitalize={false} />
          <DetailRow label={t('phone')} value={talent?.phone} />
        </>
      ) : null}
    </>
  )
}
