/*
 * Shows one of two things: the interview that is arranged, with a sheet to move it or call it off,
 * or a button that leads to suggesting times to the supplier. Which one depends on whether the
 * context holds a scheduled interview. Changes to an arranged interview go through
 * useBookingInterviews, while suggested times go through useAskSupplier below, which also tells
 * whether a suggestion is still underway. One sheet reference serves both cases, since just one of
 * the two sheets is rendered at a time.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { View } from 'react-native'
import { helpers, mutations } from '@/api'
import type { InterviewSlot } from '@/api/interviews'
import { useT } from '@/i18n'
import { Button, DetailValue, globalStyles, theme, Touchable, useSheet } from '@/ui'
import { EditInterviewSchedule } from '../interviews/EditInterviewSchedule'
import { ScheduleInterviewSheet } from '../interviews/ScheduleInterviewSheet'
import { useBookingInterviews } from '../interviews/useBookingInterviews'
import { hasStoppedHiring } from '../proposal'
import { useBookingProposalDetailContext } from './BookingProposalDetailContext'

/** How far the applicant's interview has come. A press arranges it, or changes what is arranged. */
export function ProposalInterview() {
  const t = useT()
  const sheet = useSheet()
  const { booking, memos } = useBookingProposalDetailContext()
  const { getScheduledInterview: interview, getInterviewRequests: request, isInterviewScheduled } = memos
  // A hook can't be skipped while the booking ID is absent, so 0 is passed in its place.
  const { states, events } = useBookingInterviews(memos.getBookingID ?? 0)
  const { ask, isAsked } = useAskSupplier()
  const open = () => sheet.open()
  // An arranged interview goes before any request: once there is one, the button for suggesting
  // times isn't rendered, even if a request exists as well.
  if (interview) {
    return (
      <>
        <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
          <View style={globalStyles.flex1}>
            <DetailValue weight="bold" color="green3" text={t('brv_label_supplier_accepted')} />
            <DetailValue text={isInterviewScheduled} />
          </View>
          <Touchable accessibilityLabel={t('brv_label_edit_interview')} onPress={open}>
            <MaterialIcons name="edit" size={22} color={theme.colors.palettes.blue3} />
          </Touchable>
        </View>
        <EditInterviewSchedule
          reference={sheet.reference}
          schedule={interview}
          minDate={booking?.start_date}
          isBusy={states.isInterviewBusy(interview.id)}
          showCancelScheduleBtn
          onCancelBtnPress={(edited) => events.handleUpdateInterview('delete', edited)}
          onSaveChangesBtnPress={(edited) => events.handleUpdateInterview('edit', edited)}
        />
      </>
    )
  }
  // A request that is already loaded and one that is just being sent read the same to the user.
  // They differ in the button: a loaded request can be opened and changed, one underway can't.
  const title = request || isAsked ? 'brv_label_waiting_for_supplier_response' : 'brv_label_schedule_interview'
  // When hiring has stopped, this outweighs the title above: the button says that nobody is sought
  // and is disabled, whether or not a request exists.
  const isTooLate = hasStoppedHiring(booking)
  return (
    <>
      <Button
        newDesignStytem
        type="outline"
        size="small"
        titleLines={2}
        // What was suggested just now can be changed once it was read.
        disabled={isAsked || isTooLate}
        title={t(isTooLate ? 'brv_label_nobody_is_sought' : title)}
        titleStyle={globalStyles.colorBlue}
        onPress={open}
      />
      <ScheduleInterviewSheet
        reference={sheet.reference}
        interview={request}
        minDate={booking?.start_date}
        onAskSupplierBtnPress={ask}
      />
    </>
  )
}

/** Suggests times, or others in their place. */
function useAskSupplier() {
  // Chooses between a first request and a change of the existing one, and watches both mutations
  // so that the button knows of either.
  const { memos, apis } = useBookingProposalDetailContext()
  const send = mutations.interviews.useSendInterviewRequest()
  const update = mutations.interviews.useUpdateInterviewRequest()
  const { data: proposal } = apis.query

  // A first request has no ID yet, so it is recognised by booking and talent together. The same
  // talent asked for another booking doesn't count.
  const isSent = helpers
    .useUnderway(send)
    .some(({ booking_id, talent_id }) => booking_id === proposal?.booking_id && talent_id === proposal.talent_id)
  // A change carries the ID of the request it belongs to, which is enough to recognise it.
  const isChanged = helpers
    .useUnderway(update)
    .some(({ booking_interview_request_id: id }) => id === memos.getInterviewRequests?.id)

  async function ask(schedules: InterviewSlot[], before: InterviewSlot[]) {
    // Without a loaded proposal there is nobody to ask for, so the answer is false and nothing is
    // sent.
    if (!proposal) return false
    const { booking_id, talent_id, department_id } = proposal
    const request = memos.getInterviewRequests
    const texts = { successTitle: 'brv_label_success', errorTitle: 'brv_label_error' }
    // An existing request is updated by its ID, and the times it had before go along. Otherwise a
    // new one is sent, which names the talent and the supplier's department and has no use for the
    // earlier times.
    return request
      ? helpers.submit(
          update,
          { booking_id, booking_interview_request_id: request.id, schedules, before },
          { ...texts, successMsg: 'brv_label_interviews_updated_successfully' },
        )
      : helpers.submit(
          send,
          { booking_id, talent_id, external_department_id: department_id, schedules },
          { ...texts, successMsg: 'brv_label_interview_created_successfully' },
        )
  }
  return { ask, isAsked: isSent || isChanged }
}
