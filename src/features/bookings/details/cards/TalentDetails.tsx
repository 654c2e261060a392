import { Fragment, type ReactNode } from 'react'
import { View } from 'react-native'
import type { Person } from '@/api/bookings'
import { useT } from '@/i18n'
import { DetailCard, DetailRow, globalStyles, Rating } from '@/ui'
import { groupByTalent, type GivenBooking } from '../../rules'
import { RenderAssignedTalentTimeslots } from './RenderBookingDetails'
import { ServiceAnswers } from './ServiceAnswers'

type RatedTalent = Person & { overall_feedback_rating?: number | null; talent_rating?: number | null }

type Assignments = ReturnType<typeof groupByTalent>[number]

/** Who has the booking. The children are further rows. */
export function TalentDetails({ booking, children }: { booking: GivenBooking; children?: ReactNode }) {
  const t = useT()
  const talents = groupByTalent(booking?.assigned_booking_talents)
  return (
    <DetailCard heading={t(talents.length > 1 ? 'brv_label_talents_detail' : 'brv_label_talent_details')}>
      {talents.map((talent, index) => (
        <Fragment key={talent.id}>
          {index > 0 ? <View style={[globalStyles.itemSeperator, globalStyles.marginTop12]} /> : null}
          <Talent booking={booking} {...talent} />
        </Fragment>
      ))}
      <ServiceAnswers booking={booking} />
      {children}
    </DetailCard>
  )
}

function Talent({ booking, id, talent, assigned_timeslots }: Assignments & { booking: GivenBooking }) {
  const t = useT()
  const rated: RatedTalent | undefined = talent
  const ownPart: GivenBooking = {
    ...booking,
    assigned_booking_talent: assigned_timeslots[0],
    timeslots: booking?.timeslots?.filter(({ talent_id }) => talent_id === id),
  }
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
    </>
  )
}
