/*
 * Keeps what a talent writes for a proposal, tells what is missing and sends it. Texts, files,
 * answers and ticks make up one draft, held by useUnsent under the proposal's id, so that it
 * outlives the form; messages and the upload flag are plain state and do not. A change of text or
 * answer goes into the draft and sets a message, which errorOf shows only while the value is
 * blank. submit looks for gaps first, then sends, and settles the draft after success.
 */
import { useState } from 'react'
import { helpers, mutations } from '@/api'
import type { Booking } from '@/api/bookings'
import { useUnsent } from '@/api/client/unsent'
import type { Answers, BookingProposal } from '@/api/proposals'
import { getTotalWorkingHoursWithBreaks } from '@/features/bookings'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import type { UploadedFile } from '@/ui'
import { useBookingProposal, type Ticks } from '../useBookingProposal'
import { getHourlyBounds, getNextAnswers, isBlank } from './rules'

type Field = 'cover_letter' | 'budget'
type Question = NonNullable<BookingProposal['screening_questions']>[number]

type Draft = {
  texts: Record<Field, string>
  files: readonly UploadedFile[]
  /** By the questions' ids; of the others the record has the answers. */
  answers: Readonly<Record<number, Answers>>
  ticks: Ticks
}

const EMPTY: Draft = { texts: { cover_letter: '', budget: '' }, files: [], answers: {}, ticks: {} }

/** A proposal while the talent writes it. */
export function useProposalForm(booking: Booking, record: BookingProposal) {
  const t = useT()
  const send = mutations.proposals.useSubmitTalentProposal()
  // Looks for this booking among the sends underway, so another booking's proposal does not make
  // this form busy.
  const isSending = helpers.useUnderway(send).some(({ bookingID }) => bookingID === booking.id)
  const { draft, change, settle } = useUnsent(`proposal ${record.id}`, EMPTY)
  const [isUploading, setIsUploading] = useState(false)
  /**
   * Of fields and questions that were changed or missed, for when they are empty. Each check makes new messages: the form
   * scrolls to them.
   */
  const [messages, setMessages] = useState<Readonly<Partial<Record<Field | number, string[]>>>>({})

  const changeTicks = (next: (ticks: Ticks) => Ticks) => change((latest) => ({ ...latest, ticks: next(latest.ticks) }))
  // The ticks are lent to useBookingProposal as a pair of value and setter, so they are kept in
  // the draft with the rest.
  const proposal = useBookingProposal(record, [draft.ticks, changeTicks])
  const { memos } = proposal
  const { texts, files, answers } = draft

  const questions = memos.getScreeningQuestions
  // Goes by ??, not by ||: a text that was emptied stays '' and does not bring back the record's
  // answer.
  const answerOf = (question: Question) => answers[question.id] ?? question.answers
  // An optional question is never missing; for a required one, a text of spaces alone counts as no
  // answer.
  const isMissing = (question: Question) => question.required && isBlank(answerOf(question))
  const fields: Field[] = memos.hasBudgetEnabled ? ['cover_letter', 'budget'] : ['cover_letter']

  // Sets messages without looking at the values, as errorOf hides them while something is filled
  // in. So clearing a field shows its message at once.
  const check = (...keys: (Field | number)[]) => {
    const messageOf = (key: Field | number) =>
      typeof key === 'number'
        ? t('brv_label_required')
        : t('the_field_is_required', { attribute: t(`brv_label_${key}`) })
    setMessages((others) => ({ ...others, ...Object.fromEntries(keys.map((key) => [key, [messageOf(key)]])) }))
  }

  /** The questions come first: letter and budget are looked at once these have their answers. */
  const findMissing = () => {
    const unanswered = questions.filter(isMissing).map(({ id }) => id)
    return unanswered.length ? unanswered : fields.filter((field) => isBlank(texts[field]))
  }

  const submit = async () => {
    const missing = findMissing()
    if (missing.length) {
      check(...missing)
      return showToast({ type: 'error', text1: t('brv_label_please_fill_all_required_fields') })
    }
    const timeslots = memos.getSelectedTimeslots.filter((timeslot) => timeslot.checked)
    // An empty budget goes as null. Where there are questions, each is sent, also one whose answer
    // still comes from the record.
    const isDone = await helpers.submit(
      send,
      {
        bookingID: booking.id,
        files: files.map(({ key, name }) => ({ key, name })),
        cover_letter: texts.cover_letter,
        budget: texts.budget || null,
        timeslot_ids: timeslots.map(({ id }) => id),
        shown: record.booking_timeslots,
        limits: memos.hasBudgetEnabled ? booking : undefined,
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
    // After a failed send the draft is left as it is, so nothing has to be written again.
    if (isDone) settle(draft)
  }

  return {
    proposal,
    states: { texts, files, isBusy: isUploading || isSending, isSent: send.isSuccess },
    memos: {
      // The record holds what is still open, the booking's budget is for all of it.
      bounds: getHourlyBounds(booking, Number(getTotalWorkingHoursWithBreaks(booking.timeslots))),
      answerOf,
      // Gives the messages, false where nothing is missing, or undefined for a gap that was not
      // checked yet.
      errorOf: (key: Field | Question) => {
        if (typeof key === 'string') return isBlank(texts[key]) && messages[key]
        return isMissing(key) && messages[key.id]
      },
    },
    eventHandlers: {
      changeText(field: Field, text: string) {
        change((latest) => ({ ...latest, texts: { ...latest.texts, [field]: text } }))
        check(field)
      },
      answer(question: Question, answer: string) {
        // A checkbox question builds on the answer so far: ['Day'] and a press on Night give
        // ['Day', 'Night']. Other types take the new answer as it is.
        const next = getNextAnswers(question, answerOf(question), answer)
        change((latest) => ({ ...latest, answers: { ...latest.answers, [question.id]: next } }))
        check(question.id)
      },
      addFiles: (added: UploadedFile[]) => change((latest) => ({ ...latest, files: [...latest.files, ...added] })),
      removeFile: (id: string | number) =>
        change((latest) => ({ ...latest, files: latest.files.filter((file) => file.id !== id) })),
      startUpload: () => setIsUploading(true),
      endUpload: () => setIsUploading(false),
      submit,
    },
  }
}

export type ProposalForm = ReturnType<typeof useProposalForm>
