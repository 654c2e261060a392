/*
 * Hires the applicant for the shifts that are ticked and settles what happens to the others. The
 * ticks live in the proposal's context, the choice about the remaining shifts in the outer
 * component, and the reasons for a refusal in the inner one. Pressing the button collects the
 * ticked IDs and passes them to the context's accept handler. If that answers true the sheet
 * closes; a refusal comes back through a callback and is shown at the top of the open sheet.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import type { BookingRefusal } from '@/api/bookingChange'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import {
  BringIntoSight,
  Card,
  DetailCard,
  globalStyles,
  RadioItem,
  SheetContent,
  SheetModal,
  WarningBox,
  type SheetReference,
} from '@/ui'
import { BudgetRows, TalentRow, WorkingHoursRow } from '../BookingProposalDetails'
import { useBookingProposalDetailContext } from '../detail/BookingProposalDetailContext'
import { ParsedTimeslots } from '../ParsedTimeslots'

/** What becomes of the shifts that are left. */
const CHOICES = [
  ['inform', 'brv_label_inform_suppliers_timeslots_filled'],
  ['keep', 'brv_label_remaining_timeslots_for_suppliers'],
] as const

/**
 * Derived from the list, so it is 'inform' or 'keep' and a new entry above widens it by itself.
 */
type Choice = (typeof CHOICES)[number][0]

type HireTalentSheetProps = { reference: { current: SheetReference | null } }

/** Hires the applicant for the ticked shifts. */
export function HireTalentSheet({ reference }: HireTalentSheetProps) {
  const t = useT()
  // Held outside Hiring, so the choice survives if the sheet's content is unmounted. It starts as
  // 'keep', which leaves hiring open unless the user decides otherwise.
  const [choice, setChoice] = useState<Choice>('keep')
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_hire_talent')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_hire')}
      childrenContainerStyle={globalStyles.paddingTop0}
      childrenContentContainerStyle={globalStyles.width100}
      render={(close) => <Hiring choice={choice} onChoose={setChoice} close={close} />}
    />
  )
}

type HiringProps = { choice: Choice; onChoose: (choice: Choice) => void; close: () => void }

function Hiring({ choice, onChoose, close }: HiringProps) {
  const t = useT()
  const { states, memos, events } = useBookingProposalDetailContext()
  const [reasons, setReasons] = useState<string[]>([])

  // A refusal may list its reasons. Two reasons give two entries in the warning; an empty or
  // absent list falls back to a single entry, the message of the failure itself, so the box is
  // never shown without a text.
  const explain = (refusal: BookingRefusal) =>
    setReasons(refusal.data?.reasons?.length ? refusal.data.reasons : [messageOf(refusal)])

  const hire = async () => {
    // The reasons of the last attempt go first, so an old warning doesn't stand beside a new
    // attempt.
    setReasons([])
    // Unticked shifts are dropped and the rest reduced to their IDs: with shift 4 ticked and shift
    // 5 not, [4] is sent.
    const timeslotIds = memos.getSelectedTimeslots.filter(({ checked }) => checked).map(({ id }) => id)
    // Of the two choices, 'inform' alone closes hiring; 'keep' gives closeHiring false.
    const selection = { timeslotIds, closeHiring: choice === 'inform' }
    // The sheet stays open on any other answer, as the reasons are shown inside it and the ticks
    // can be changed there.
    if (await events.handleAcceptBookingProposal(selection, explain)) close()
  }
  return (
    <SheetContent loading={states.isHiring} onBottomButtonPress={hire}>
      {reasons.length ? (
        <BringIntoSight when={reasons}>
          <View style={styles.warning}>
            <WarningBox title={t('brv_label_error')} reasons={reasons} />
          </View>
        </BringIntoSight>
      ) : null}
      <DetailCard>
        <TalentRow memos={memos} />
      </DetailCard>
      <DetailCard heading={t('brv_label_timeslots')}>
        <View style={styles.content}>
          <ParsedTimeslots
            isCut={false}
            timeslots={memos.getSelectedTimeslots}
            onChangeTimeslots={events.updateSelectedTimeSlots}
          />
        </View>
      </DetailCard>
      <DetailCard heading={memos.getProposalBudget ? t('brv_label_budget') : undefined}>
        <BudgetRows memos={memos} />
        <WorkingHoursRow memos={memos} />
      </DetailCard>
      <DetailCard heading={t('brv_label_hire_talent_with_supplier')}>
        <Card.CardWrapper role="radiogroup" style={styles.content}>
          {CHOICES.map(([value, label], index) => (
            <RadioItem
              key={value}
              label={t(label)}
              selected={value === choice}
              isLastItem={index === CHOICES.length - 1}
              onValueChange={() => onChoose(value)}
            />
          ))}
        </Card.CardWrapper>
      </DetailCard>
    </SheetContent>
  )
}

const styles = {
  warning: { margin: 16, marginBottom: 8 },
  content: { marginTop: 12 },
} satisfies Record<string, ViewStyle>
