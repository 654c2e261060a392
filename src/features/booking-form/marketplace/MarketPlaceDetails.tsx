/*
 * Renders the marketplace part of the booking form: switches for a deadline, a budget and
 * screening questions, each revealing its own field while it is on. The values live in the booking
 * form context; they are read from it at each render, and changes go back through one merging
 * helper. The deadline is edited in place, while the budget and the questions open sheets that
 * keep a draft and hand it over on saving. Turning a switch off writes just its flag here, so the
 * values behind it are left in place.
 */
import { budgetCurrencies } from '@/features/bookings'
import { plainText, useT } from '@/i18n'
import { Card, Divider, PickerField, useSheet } from '@/ui'
import { useBookingFormContext } from '../BookingFormContext'
import { toStamp, type MarketplaceDetails } from '../form'
import { SwitchRow } from '../SwitchRow'
import { MarketplaceBudgetSheet } from './MarketplaceBudgetSheet'
import { MarketplaceQuestionSheet } from './MarketplaceQuestionSheet'
import { ProposalDeadline } from './ProposalDeadline'
import { deadlineProblem } from './rules'

/** What a marketplace booking has besides the others: until when proposals come, what it may cost, what is asked. */
export function MarketPlaceDetails() {
  const t = useT()
  const { bookingForm, changed, onUpdateBookingFormState } = useBookingFormContext()
  const { marketplace_details: details, start_date } = bookingForm
  // proposal_deadline is null until one is picked. The problem is worked out only once it is set,
  // so a switch that was just turned on shows no error, although deadlineProblem would already
  // answer with one.
  const { proposal_deadline, budget_from, budget_to, budget_type, screening_questions } = details
  const budget = useSheet()
  const questions = useSheet()
  const count = screening_questions.length

  // Merges into the form handed to the callback rather than the one of this render, and touches
  // only the named fields. The budget sheet relies on this: it passes its three fields and the
  // switches keep their state.
  const update = (fields: Partial<MarketplaceDetails>) =>
    onUpdateBookingFormState((form) => ({ marketplace_details: { ...form.marketplace_details, ...fields } }))

  return (
    <>
      <Divider text={t('brv_label_marketplace_details')} />
      <Card.CardWrapper>
        <SwitchRow
          label={t('brv_label_proposal_deadline')}
          value={details.has_proposal_deadline}
          onValueChange={(isOn) => update({ has_proposal_deadline: isOn })}
        />
        {details.has_proposal_deadline ? (
          <ProposalDeadline
            value={proposal_deadline}
            start_date={start_date}
            problem={proposal_deadline && deadlineProblem(bookingForm, changed)}
            onChange={(deadline) => update({ proposal_deadline: toStamp(deadline) })}
          />
        ) : null}
        <SwitchRow
          label={t('brv_label_budget')}
          value={details.has_budget}
          onValueChange={(isOn) => update({ has_budget: isOn })}
        />
        {details.has_budget ? (
          <PickerField
            label={t('brv_label_from')}
            text={`${budget_from} - ${budget_to} ${budgetCurrencies[budget_type]}`}
            onPress={() => budget.open()}
            style={styles.field}
          />
        ) : null}
        <SwitchRow
          label={t('brv_label_screening_questions')}
          value={details.has_screening_questions}
          onValueChange={(isOn) => update({ has_screening_questions: isOn })}
          isLastItem={!details.has_screening_questions}
        />
        {details.has_screening_questions ? (
          <PickerField
            label={t('brv_label_questions')}
            text={count ? plainText(t('brv_label_x_questions_added', { count }), count) : ''}
            onPress={() => questions.open()}
            style={[styles.field, styles.lastField]}
          />
        ) : null}
      </Card.CardWrapper>
      <MarketplaceBudgetSheet reference={budget.reference} item={details} onSave={update} />
      <MarketplaceQuestionSheet
        reference={questions.reference}
        items={screening_questions}
        onSave={(asked) => update({ screening_questions: asked })}
      />
    </>
  )
}

/**
 * Later entries of a style array win, so lastField has to follow field to take the bottom border
 * away.
 */
const styles = {
  field: { borderWidth: 0, borderBottomWidth: 1, borderRadius: 0 },
  lastField: { borderBottomWidth: 0 },
} as const
