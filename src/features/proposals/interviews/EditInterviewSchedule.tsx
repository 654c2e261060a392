/*
 * Edits the time and place of one interview, or of one suggested time, in a sheet. The schedule is
 * turned into a draft that InterviewScheduleItem changes, and saving turns the draft back into the
 * form the caller sends. The caller supplies both actions, and each closes the sheet by answering
 * true. Calling off asks for confirmation first.
 */
import { useState } from 'react'
import { helpers } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import type { Time } from '@/api/helpers/time'
import type { InterviewSlot } from '@/api/interviews'
import { useT } from '@/i18n'
import { BarButton, Footer, SheetContent, SheetModal, type SheetModalProps } from '@/ui'
import { InterviewScheduleItem } from './InterviewScheduleItem'
import { bodyOf, draftOf, isReversed, isTimed, spanOf } from './rules'

/**
 * Generic in the record, so a caller gets back its own type with all its fields, not just the slot
 * and ID that the form needs.
 */
type EditInterviewProps<Schedule> = {
  reference: SheetModalProps['reference']
  /** An interview, or one time that is suggested for it. */
  schedule: Schedule
  /** The latest moment for an interview. */
  minDate: Time
  /** It is being changed, or called off. */
  isBusy?: boolean
  /**
   * The button depends on this flag alone. Without onCancelBtnPress a confirmed cancellation has
   * no effect and the sheet stays open.
   */
  showCancelScheduleBtn?: boolean
  /** Both answer whether it worked: the sheet closes then. */
  onCancelBtnPress?: (schedule: Schedule) => Promise<boolean>
  onSaveChangesBtnPress: (edited: Schedule & { before: InterviewSlot }) => Promise<boolean>
}

type Schedule = InterviewSlot & { id: number }

/** Moves an interview, or calls it off. */
export function EditInterviewSchedule<Edited extends Schedule>({ reference, ...props }: EditInterviewProps<Edited>) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_edit_interview')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      render={(close) => <ScheduleForm {...props} close={close} />}
    />
  )
}

type ScheduleFormProps<Edited> = Omit<EditInterviewProps<Edited>, 'reference'> & { close: () => void }

function ScheduleForm<Edited extends Schedule>(props: ScheduleFormProps<Edited>) {
  const {
    schedule,
    minDate,
    isBusy,
    showCancelScheduleBtn = false,
    onCancelBtnPress,
    onSaveChangesBtnPress,
    close,
  } = props
  const t = useT()
  // Made once, when the form mounts, and kept although the schedule may be reloaded meanwhile. It
  // is what the user started from, and saving reports it as `before`.
  const [opened] = useState(() => draftOf(schedule))
  const [slot, setSlot] = useFormState(opened)

  const cancel = async () => {
    const isSure = await helpers.confirmationModal({
      title: t('brv_label_cancel_interview'),
      about: spanOf(schedule),
      desc: t('brv_label_interview_cancel_confirmation'),
      confirm_button: { text: t('brv_label_yes'), style: 'destructive' },
      decline_button: { text: t('brv_label_no'), style: 'cancel' },
      order: ['decline_button', 'confirm_button'],
    })
    // The record as the caller gave it is called off; edits in the draft play no part.
    if (isSure && (await onCancelBtnPress?.(schedule))) close()
  }
  // An untimed draft isn't sent: it is put back with isChecked set, and the sheet stays open for
  // the user to complete it.
  const save = async () => {
    // A time that doesn't exist on the new day is missing.
    if (!isTimed(slot)) return setSlot({ ...slot, isChecked: true })
    // The order of the spreads matters: the draft's values must come after the record's to replace
    // them, while the ID and other fields stay. Both versions pass through bodyOf, so they can be
    // compared like with like.
    if (await onSaveChangesBtnPress({ ...schedule, ...bodyOf(slot), before: bodyOf(opened) })) close()
  }

  // While a change is underway both buttons are blocked. Saving is also blocked as long as
  // isReversed holds for the draft.
  return (
    <SheetContent
      renderBottomButton={
        <Footer>
          {showCancelScheduleBtn ? (
            <BarButton title={t('brv_label_delete_interview')} disabled={isBusy} onPress={cancel} />
          ) : null}
          <BarButton
            isFilled
            title={t('brv_label_save_changes')}
            disabled={isBusy || isReversed(slot)}
            onPress={save}
          />
        </Footer>
      }
    >
      <InterviewScheduleItem slot={slot} minDate={minDate} onChange={setSlot} />
    </SheetContent>
  )
}
