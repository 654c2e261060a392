/*
 * Draws the card of a booking on the marketplace: its service with the answers, the proposal
 * deadline, the budget and the screening questions. The budget and the questions are components of
 * their own that render nothing when there is nothing to tell. The questions stay behind a link
 * with their count, which opens them in a sheet.
 */
import { useUserSettingsContext } from '@/api'
import { format } from '@/api/helpers/time'
import { plainText, useT } from '@/i18n'
import { DetailCard, DetailRow, globalStyles, Link, Text, useSheet } from '@/ui'
import { getBudgetFigures, type GivenBooking } from '../../rules'
import { ScreeningQuestionsPreview } from './ScreeningQuestionsPreview'
import { ServiceDetails } from './ServiceDetails'

type PartProps = { booking: GivenBooking }

/** What talents and suppliers go by when they make a proposal. */
export function MarketplaceDetails({ booking }: PartProps) {
  const t = useT()
  const { isTalent } = useUserSettingsContext()
  // A talent gets the talent deadline if the booking has one, and otherwise the general one. For
  // other users the left side is false, so the general deadline applies even when both are set.
  const deadline = (isTalent && booking?.talent_proposal_deadline) || booking?.proposal_deadline
  // ServiceDetails is asked for bare rows, as it would otherwise draw a card inside this card.
  return (
    <DetailCard heading={t('brv_label_marketplace_details')}>
      <ServiceDetails booking={booking} showHeading={false} renderContainer={false} />
      <DetailRow label={t('brv_label_proposal_deadline')} value={format(deadline, 'MMM DD, YYYY @ HH:mm')} />
      <Budget booking={booking} />
      <RenderScreeningQuestions booking={booking} />
    </DetailCard>
  )
}

function Budget({ booking }: PartProps) {
  const t = useT()
  const budget = getBudgetFigures(booking)
  // Without figures both budget rows and the note are left out, while the rest of the card stays.
  if (!budget) return null
  const { total, hourly, noteKey } = budget
  return (
    <>
      <DetailRow label={t('brv_label_budget_total')} value={total} capitalize={false} />
      <DetailRow label={t('brv_label_budget_hrs')} value={hourly} capitalize={false} />
      {noteKey ? (
        <Text size="size7" color="light" text={plainText(t(noteKey))} style={globalStyles.marginTop8} />
      ) : null}
    </>
  )
}

export function RenderScreeningQuestions({ booking }: PartProps) {
  const t = useT()
  const sheet = useSheet()
  const questions = booking?.screening_questions ?? []
  const count = questions.length
  // Stands after the hooks, which React needs to run in the same order on every render, also when
  // the count goes from 0 to more.
  if (!count) return null
  // Serves both the row and the link; the arrow keeps the press event from reaching sheet.open as
  // an argument.
  const open = () => sheet.open()
  return (
    <>
      <DetailRow
        label={t('brv_label_screening_questions')}
        isPressable
        onPress={open}
        hasOwnControl
        renderValue={
          <Link weight="semibold" text={plainText(t('brv_label_x_questions_added', { count }), count)} onPress={open} />
        }
      />
      <ScreeningQuestionsPreview reference={sheet.reference} questions={questions} />
    </>
  )
}

export const RenderMarketplaceDetails = { Container: MarketplaceDetails, ScreeningQuestions: RenderScreeningQuestions }
