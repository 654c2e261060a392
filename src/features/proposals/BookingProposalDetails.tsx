/*
 * Lays out one proposal as a card of rows, for the talent who sent it or for whoever weighs it up.
 * The values come from the `memos` of the proposal model, while the progress and the interview row
 * are handed in by the caller. The one thing that can be changed here, which shifts are ticked,
 * goes back through the model's `events`. `isOwn` decides which rows appear and whether the ticks
 * react. The exported rows need nothing but `memos`, so they can also stand outside the card.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useT } from '@/i18n'
import { DetailCard, DetailRow, DownloadableAttachment, globalStyles, Link, Text, theme, useSheet } from '@/ui'
import { ParsedTimeslots } from './ParsedTimeslots'
import type { Progress } from './proposal'
import { ScreeningQuestionsAnswerSheet } from './ScreeningQuestionsAnswerSheet'
import type { ProposalModel } from './useBookingProposal'

type BookingProposalDetailsProps = {
  proposal: ProposalModel
  /** The applicant looks at what they have sent. */
  isOwn?: boolean
  /** How far it has come. */
  progress?: Progress | null
  /** The value of the row about interviews. */
  interview?: ReactNode
  /**
   * The link needs both this and a department id in the proposal; if either is missing, its row is
   * left out.
   */
  onPressShowAllProposalsByThisSupplier?: () => void
}

/** All that a proposal says. */
export function BookingProposalDetails(props: BookingProposalDetailsProps) {
  // A caller that leaves out `isOwn` gets the other side's view: talent, hire history, and ticks
  // that can be changed.
  const { proposal, isOwn = false, progress, interview, onPressShowAllProposalsByThisSupplier } = props
  const t = useT()
  const { memos, events } = proposal
  // The budget has two gates. For someone else's proposal `BudgetRows` is always mounted and
  // itself decides whether there is something to show; for one's own, `hasBudgetEnabled` has to be
  // true as well. An offer of 300 with that flag off is thus "300 Kr/h" to the other side and
  // absent from the talent's own view.
  return (
    <DetailCard>
      {progress ? <ProgressLine {...progress} /> : null}
      {isOwn ? null : <TalentRow memos={memos} />}
      <DetailRow label={t('brv_label_cover_letter')} value={memos.getCoverLetter} capitalize={false} />
      {!isOwn || memos.hasBudgetEnabled ? <BudgetRows memos={memos} /> : null}
      <DetailRow
        label={t('brv_label_timeslots')}
        renderValue={
          <ParsedTimeslots
            timeslots={memos.getSelectedTimeslots}
            onChangeTimeslots={isOwn ? undefined : events.updateSelectedTimeSlots}
          />
        }
      />
      <WorkingHoursRow memos={memos} />
      {memos.hasScreeningQuestions ? <AnswersRow questions={memos.getScreeningQuestions} /> : null}
      <DetailRow
        label={t('brv_label_attachments')}
        renderValue={
          <DownloadableAttachment
            items={memos.getProposalFiles}
            noAttachmentMessage={t('brv_label_no_proposal_attachments')}
          />
        }
      />
      {interview ? <DetailRow label={t('brv_label_interview')} renderValue={interview} /> : null}
      {isOwn ? null : (
        <DetailRow label={t('brv_label_hire_history')} value={memos.getPreviousExperience} capitalize={false} />
      )}
      <DetailRow label={t('brv_label_supplier')} value={memos.getSupplierDepartmentName} />
      {onPressShowAllProposalsByThisSupplier && memos.getSupplierDepartmentID ? (
        <DetailRow
          label=""
          renderValue={
            <Link
              underline
              text={t('brv_label_see_all_proposals_submitted_by_supplier')}
              onPress={onPressShowAllProposalsByThisSupplier}
            />
          }
        />
      ) : null}
      <DetailRow label={t('brv_label_posted_date')} value={memos.getPostedDate} />
      {isOwn ? <DetailRow label={t('brv_label_booking_id')} value={memos.getBookingID} /> : null}
    </DetailCard>
  )
}

function ProgressLine({ status, title }: Progress) {
  // Only 'rejected' gets the red cross, and whatever other status comes gets the green tick. `as
  // const` keeps the literal names, which the icon, the palette lookup and the text colour need
  // for their types.
  const [icon, color] =
    status === 'rejected' ? (['close-circle', 'red3'] as const) : (['checkmark-circle', 'green3'] as const)
  return (
    <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
      <Ionicons name={icon} size={20} color={theme.colors.palettes[color]} />
      <Text size="size6" weight="bold" color={color} text={title} />
    </View>
  )
}

type WithMemos = Pick<ProposalModel, 'memos'>

/** Whose proposal it is: who compares several has to see whom they hire. */
export function TalentRow({ memos }: WithMemos) {
  const t = useT()
  return <DetailRow label={t('brv_label_talent')} value={memos.getTalentName} capitalize={false} />
}

/** What the talent asks for, if they do, and what the ticked shifts then cost. */
export function BudgetRows({ memos }: WithMemos) {
  // Stays above the early return, because hooks have to run in the same order at each render.
  const t = useT()
  // A falsy budget, be it null or the number 0, drops both rows together, so a total never stands
  // without its rate.
  if (!memos.getProposalBudget) return null
  return (
    <>
      <DetailRow label={t('brv_label_budget_offer')} value={`${memos.getProposalBudget} Kr/h`} capitalize={false} />
      <DetailRow label={t('brv_label_total_budget')} value={`${memos.getProposalTotalBudget} Kr`} capitalize={false} />
    </>
  )
}

export function WorkingHoursRow({ memos }: WithMemos) {
  const t = useT()
  // One wording serves singular and plural: 1 gives "1 hr(s)" and 7.5 gives "7.5 hr(s)".
  const hours = `${memos.getSelectedTotalWorkingHours} hr(s)`
  return <DetailRow label={t('brv_label_working_hours')} value={hours} capitalize={false} />
}

function AnswersRow({ questions }: { questions: ProposalModel['memos']['getScreeningQuestions'] }) {
  const t = useT()
  // A component of its own, so that this hook runs only for proposals with questions. The link
  // opens the sheet through the same object whose `reference` the sheet is given.
  const sheet = useSheet()
  return (
    <>
      <DetailRow
        label={t('brv_label_screening_questions')}
        renderValue={<Link text={t('brv_label_view_answers')} onPress={() => sheet.open()} />}
      />
      <ScreeningQuestionsAnswerSheet reference={sheet.reference} items={questions} />
    </>
  )
}
