/*
 * Draws the form that useProposalForm keeps: letter, price, shifts, questions, files, deadline
 * and, last, the button. The inputs hold no values of their own here: they read the form's states
 * and report to its event handlers, so the draft has one owner. Price and questions appear just
 * where the proposal asks for them. Errors come from errorOf, which gives a message only for
 * something empty; a price out of range gets its message here.
 */
import { View, type ViewStyle } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { format } from '@/api/helpers/time'
import { reckon } from '@/features/bookings'
import { useT } from '@/i18n'
import { Button, DetailRow, FieldError, globalStyles, Input, Page, Text, Upload } from '@/ui'
import { isWithin } from './rules'
import { ScreeningQuestionField } from './ScreeningQuestionField'
import { TimeslotsSection } from './TimeslotsSection'
import type { ProposalForm } from './useProposalForm'

type PartProps = { form: ProposalForm }

type ProposalFieldsProps = PartProps & {
  /**
   * Comes from the booking as it was last read, and is null or undefined where that has no
   * deadline.
   */
  deadline: string | null | undefined
  /** Why nothing can be sent any more, by its key. */
  end: string | false
}

/** The form of a proposal. Where it comes too late, what was written stays to be read. */
export function ProposalFields({ form, deadline, end }: ProposalFieldsProps) {
  const t = useT()
  const { proposal, states, memos, eventHandlers } = form
  const { hasBudgetEnabled, hasScreeningQuestions, getScreeningQuestions } = proposal.memos
  // False while the letter holds text, so both the error style and the message go as soon as
  // something is typed.
  const letterError = memos.errorOf('cover_letter')
  return (
    <Page contentContainerStyle={styles.fields}>
      <View>
        <Input
          multiline
          label={t('brv_label_write_cover_letter')}
          value={states.texts.cover_letter}
          onChangeText={(text) => eventHandlers.changeText('cover_letter', text)}
          containerStyle={[styles.letter, letterError && globalStyles.error]}
        />
        <FieldError error={letterError} style={globalStyles.marginTop4} />
      </View>
      {hasBudgetEnabled ? <BudgetField form={form} /> : null}
      <TimeslotsSection {...proposal} />
      {hasScreeningQuestions ? <Heading text={t('brv_label_answer_these_questions')} /> : null}
      {getScreeningQuestions.map((question) => (
        <ScreeningQuestionField
          key={question.id}
          question={question}
          answers={memos.answerOf(question)}
          error={memos.errorOf(question)}
          onAnswer={(answer) => eventHandlers.answer(question, answer)}
        />
      ))}
      <Heading text={t('brv_label_attachments')} />
      <Files form={form} />
      <DetailRow label={t('brv_label_proposal_deadline')} value={format(deadline, 'MMM DD, YYYY @ HH:mm')} />
      {end ? (
        <Text size="size5" weight="bold" color="default" align="center" text={t(end)} />
      ) : (
        <Button
          newDesignStytem
          title={t('brv_label_submit_proposal')}
          loading={states.isBusy}
          onPress={eventHandlers.submit}
          buttonStyle={globalStyles.button}
          titleStyle={globalStyles.colorWhite}
        />
      )}
    </Page>
  )
}

const Heading = ({ text }: { text: string }) => (
  <Text accessibilityRole="header" size="size5" weight="bold" color="default" text={text} />
)

/** The price of an hour, and what the ticked shifts then cost. */
function BudgetField({ form }: PartProps) {
  const t = useT()
  // Null bounds mean no limits: then there is no placeholder, and any price passes.
  const { bounds, errorOf } = form.memos
  const { budget } = form.states.texts
  // An empty price can only show this message, since isWithin lets an empty text pass; a filled
  // one can only show that of the range.
  const error = errorOf('budget')
  const { getSelectedTotalWorkingHoursWithBreaks, getBookingTimeslots } = form.proposal.memos
  // With 7.5 hours ticked and a price of 180 this is 1350. Text that is no number makes it NaN,
  // and an empty one makes it 0; in both cases the line with the total is left out below.
  const total = Number(getSelectedTotalWorkingHoursWithBreaks) * Number(budget)
  return (
    <View style={globalStyles.gap8}>
      <Heading text={t('brv_label_budget_offer')} />
      <View>
        <Input
          inputMode="decimal"
          label={`${t('brv_label_budget')} (kr/h)`}
          value={budget}
          // Swedish keyboards have a comma where the server reads a point.
          onChangeText={(text) => form.eventHandlers.changeText('budget', text.replace(',', '.'))}
          placeholder={bounds && `${bounds.from} - ${bounds.to}`}
          conditionalPlaceholder
          containerStyle={error && globalStyles.error}
        />
        <FieldError
          error={error || (!isWithin(bounds, budget) && t('brv_budget_validation_msg'))}
          style={globalStyles.marginTop4}
        />
      </View>
      {budget && getBookingTimeslots.length && !Number.isNaN(total) ? (
        <Text size="size6" color="default" text={t('brv_label_total_budget_calculated', { budget: reckon(total) })} />
      ) : null}
    </View>
  )
}

/**
 * Adds and removes files in the draft through the form's handlers. The start and end of an upload
 * are told to the form as well, because its isBusy covers uploads and sending alike, and the
 * submit button shows it.
 */
function Files({ form }: PartProps) {
  const { getActiveUserID } = useUserSettingsContext()
  const { addFiles, removeFile, startUpload, endUpload } = form.eventHandlers
  return (
    <Upload
      types={['images', 'pdf', 'xlsx', 'docx']}
      isMultiple
      isTemporary
      isViewable
      isOpenable
      showDownloadButton
      buttonSize={12}
      entityId={getActiveUserID}
      files={form.states.files}
      handleCallback={addFiles}
      handleImageRemove={removeFile}
      onUploadStart={startUpload}
      onUploadEnd={endUpload}
    />
  )
}

const styles = {
  fields: { paddingBottom: 40, gap: 20 },
  letter: { minHeight: 120 },
} satisfies Record<string, ViewStyle>
