import { useState } from 'react'
import { helpers, mutations } from '@/api'
import type { Booking } from '@/api/bookings'
import type { Answers, BookingProposal } from '@/api/proposals'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { UploadedFile } from '@/ui'
import type { ProposalModel } from '../useBookingProposal'
import { getHourlyBounds, getNextAnswers, isBlank } from './rules'

type Field = 'cover_letter' | 'budget'
type Question = NonNullable<BookingProposal['screening_questions']>[number]

const EMPTY = { cover_letter: '', budget: '' }

/** A proposal while the talent writes it. */
export function useProposalForm(booking: Booking, { memos }: ProposalModel) {
  const t = useT()
  const send = mutations.proposals.useSubmitTalentProposal()
  const isSending = helpers.useUnderway(send).some(({ bookingID }) => bookingID === booking.id)
  const [texts, setTexts] = useState(EMPTY)
  const [files, setFiles] = useState<UploadedFile[]>([])
  const [isUploading, setIsUploading] = useState(false)
  // By the questions' ids; of the others the record has the answers.
  const [answers, setAnswers] = useState<Readonly<Record<number, Answers>>>({})
  /** Fields and questions that were changed or missed: these say when they are empty. */
  const [checked, setChecked] = useState<readonly (Field | number)[]>([])

  const check = (...keys: (Field | number)[]) => setChecked((others) => [...new Set([...others, ...keys])])

  const questions = memos.getScreeningQuestions
  const answerOf = (question: Question) => answers[question.id] ?? question.answers
  const isMissing = (question: Question) => question.required && isBlank(answerOf(question))
  const fields: Field[] = memos.hasBudgetEnabled ? ['cover_letter', 'budget'] : ['cover_letter']

  /** The questions come first: letter and budget are looked at once these have their answers. */
  const findMissing = () => {
    const unanswered = questions.filter(isMissing).map(({ id }) => id)
    return unanswered.length ? unanswered : fields.filter((field) => isBlank(texts[field]))
  }

  const submit = async () => {
    const missing = findMissing()
    if (missing.length) {
      check(...missing)
      // It may stand far above the button.
      return showToast({ type: 'error', text1: t('brv_label_please_fill_all_required_fields') })
    }
    const timeslots = memos.getSelectedTimeslots.filter((timeslot) => timeslot.checked)
    await helpers.submit(
      send,
      {
        bookingID: booking.id,
        files: files.map(({ key, name }) => ({ key, name })),
        cover_letter: texts.cover_letter,
        budget: texts.budget || null,
        timeslot_ids: timeslots.map(({ id }) => id),
        screening_question_answers: questions.length
          ? questions.map((question) => ({ screening_question_id: question.id, answers: answerOf(question) }))
          : undefined,
      },
      {
        successTitle: 'brv_label_proposal_submitted',
        successMsg: 'brv_label_proposal_submitted_to',
        successMsgParams: { type: 'customer' },
        errorTitle: 'brv_label_proposal_submission_failed',
      },
    )
  }

  return {
    states: { texts, files, isBusy: isUploading || isSending, isSent: send.isSuccess },
    memos: {
      bounds: getHourlyBounds(booking, Number(memos.getTotalWorkingHoursWithBreaks)),
      answerOf,
      isUnanswered: (question: Question) => checked.includes(question.id) && isMissing(question),
      errorOf: (field: Field) =>
        checked.includes(field) &&
        isBlank(texts[field]) &&
        t('the_field_is_required', { attribute: t(`brv_label_${field}`) }),
    },
    eventHandlers: {
      changeText(field: Field, text: string) {
        setTexts({ ...texts, [field]: text })
        check(field)
      },
      answer(question: Question, answer: string) {
        setAnswers({ ...answers, [question.id]: getNextAnswers(question, answerOf(question), answer) })
        check(question.id)
      },
      addFiles: (added: UploadedFile[]) => setFiles((others) => [...others, ...added]),
      removeFile: (id: string | number) => setFiles((others) => others.filter((file) => file.id !== id)),
      startUpload: () => setIsUploading(true),
      endUpload: () => setIsUploading(false),
      submit,
    },
  }
}

export type ProposalForm = ReturnType<typeof useProposalForm>
