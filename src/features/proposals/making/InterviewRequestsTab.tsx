/*
 * Lists the interview requests for a booking and lets the talent's side accept one by choosing
 * among its times. A press remembers the request in the sheet and reads the list again. The sheet
 * is then fed from the current list and not from the remembered item, so changes made meanwhile
 * show up while it is open. Accepting sends the chosen times under the id of the request as it
 * stands now.
 */
import { View, type ViewStyle } from 'react-native'
import { helpers, mutations } from '@/api'
import type { Booking } from '@/api/bookings'
import type { BookingInterviewRequest } from '@/api/interviews'
import { useT } from '@/i18n'
import { Avatar, globalStyles, QueryList, Text, Touchable, useSheet } from '@/ui'
import { MarkAvailabilityForProposalSheet } from '../interviews/MarkAvailabilityForProposalSheet'
import { useBookingInterviews } from '../interviews/useBookingInterviews'
import { useStoppedHiring } from '../useStoppedHiring'

/** Who wants to meet the talent. A press shows the times, to choose from. */
export function InterviewRequestsTab({ booking }: { booking: Booking }) {
  // The item is the request as it was when pressed, and serves only to find the current one. If
  // request 7 for talent 3 was pressed and the list now holds request 9 for talent 3 in its place,
  // the sheet shows request 9.
  const sheet = useSheet<BookingInterviewRequest>()
  const { interviewRequests } = useBookingInterviews(booking.id, { getInterviewRequests: true }).apis
  const accept = mutations.interviews.useAcceptInterviewRequest()
  const isTooLate = useStoppedHiring(booking.id)

  // Empty until there is an answer; request is then undefined and nothing can be submitted.
  const requests = interviewRequests.data?.list ?? []
  // The customer may have changed its times since, or made another request in its place: each talent has one.
  const request =
    requests.find(({ id }) => id === sheet.item?.id) ??
    requests.find(({ talent }) => talent?.id === sheet.item?.talent?.id)

  // Matched by id, so accepting one request doesn't make the sheet look busy for another.
  const isSending = helpers
    .useUnderway(accept)
    .some(({ booking_interview_request_id }) => booking_interview_request_id === request?.id)

  // The sheet opens first, with the times already at hand, and the new answer replaces them when
  // it arrives.
  const open = (item: BookingInterviewRequest) => {
    sheet.open(item)
    void interviewRequests.refetch()
  }
  // Answers false without sending anything when the request is no longer found. Along with the
  // chosen ids goes shown, the request's schedules at the moment of sending.
  const submit = async (schedule_ids: number[]) =>
    request !== undefined &&
    helpers.submit(
      accept,
      {
        schedule_ids,
        booking_id: booking.id,
        booking_interview_request_id: request.id,
        shown: request.schedules,
      },
      {
        successTitle: 'brv_label_accept_interview_request_successful',
        successMsg: 'brv_label_accept_interview_request_successful_msg',
      },
    )
  return (
    <>
      <QueryList
        query={interviewRequests}
        data={requests}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <InterviewRequestItem service={booking.service} item={item} onPress={open} />}
      />
      <MarkAvailabilityForProposalSheet
        reference={sheet.reference}
        request={request}
        isTooLate={isTooLate}
        isSending={isSending}
        onSubmit={submit}
      />
    </>
  )
}

type InterviewRequestItemProps = {
  service?: { name: string } | null
  item: BookingInterviewRequest
  onPress: (request: BookingInterviewRequest) => void
}

function InterviewRequestItem({ service, item, onPress }: InterviewRequestItemProps) {
  const t = useT()
  const { getTimeAgo } = helpers.useTime()
  const { booking_id, created_by, created_at, talent, accepted_by_talent } = item
  const text = accepted_by_talent
    ? 'brv_label_user_name_submitted_timeslots_for_the_interview_on_booking_id_for_service_name'
    : 'brv_label_user_invited_you_to_interview_on_booking_id_for_service_name'
  // The service's name is itself a translation key, so it is translated before it is put into the
  // sentence. Without a service the value stays null or undefined.
  const values = { user_name: created_by?.name, booking_id, service_name: service && t(service.name) }
  return (
    <Touchable hitSlop={0} onPress={() => onPress(item)} style={styles.row}>
      <View style={styles.avatars}>
        <Avatar shape="square" size={22} avatarUrl={created_by?.avatar_url} />
        <View style={styles.talent}>
          <Avatar shape="square" size={22} avatarUrl={talent?.avatar_url} />
        </View>
      </View>
      <Text size="size6" color="default" text={t(text, values)} style={globalStyles.flex1} />
      <Text size="size7" color="light2" text={getTimeAgo(created_at)} />
    </Touchable>
  )
}

/**
 * The talent's avatar sits in the lower right corner over the creator's: in a box of 32 an avatar
 * of 22 begins at 10, so the two overlap by 12 in both directions. A new avatar size needs a new
 * box.
 */
const styles = {
  row: { ...globalStyles.row, ...globalStyles.bgWhite, ...globalStyles.borderBottom1, gap: 12, padding: 16 },
  avatars: { width: 32, height: 32 },
  talent: { position: 'absolute', right: 0, bottom: 0 },
} satisfies Record<string, ViewStyle>
