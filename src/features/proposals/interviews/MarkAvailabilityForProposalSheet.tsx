import { helpers } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import type { BookingInterviewRequest } from '@/api/interviews'
import { useT } from '@/i18n'
import { SheetContent, SheetModal, Text, type SheetModalProps } from '@/ui'
import { MarkAvailabilityItem } from './MarkAvailabilityItem'

type MarkAvailabilityProps = Pick<SheetModalProps, 'reference' | 'onClose'> & {
  /** Nothing when the customer has taken it back. */
  request?: BookingInterviewRequest | null
  /** The booking hires nobody any more. */
  isTooLate: boolean
  /** Times are being accepted, also from this sheet as it was opened before. */
  isSending: boolean
  /** Gets the ids of the chosen times, and answers whether they were accepted: the sheet closes then. */
  onSubmit: (scheduleIds: number[]) => Promise<boolean>
}

/** An applicant chooses among the times that were suggested for an interview. */
export function MarkAvailabilityForProposalSheet({ reference, onClose, ...props }: MarkAvailabilityProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      onClose={onClose}
      headerTitle={t('brv_label_mark_your_availability')}
      headerRightIcon={<></>}
      scrollable
      showBottomButton
      bottomButtonTitle={t('brv_label_submit_to_supplier')}
      childrenContentContainerStyle={{ gap: 8, paddingBottom: 16 }}
      render={(close) => <Times {...props} close={close} />}
    />
  )
}

type TimesProps = Omit<MarkAvailabilityProps, 'reference' | 'onClose'> & { close: () => void }

function Times({ request, isTooLate, isSending, onSubmit, close }: TimesProps) {
  const t = useT()
  const [chosenIds, setChosenIds] = useFormState<number[]>([])
  const rows = (request?.schedules ?? []).map((schedule) => ({
    schedule,
    start: schedule.start_date,
    end: schedule.end_date,
  }))
  if (!request) {
    return (
      <SheetContent showBottomButton={false}>
        <Text size="size6" color="default" text={t('brv_label_interview_times_withdrawn')} />
      </SheetContent>
    )
  }
  const isAnswered = Boolean(request.accepted_by_talent_at)
  const isLocked = isAnswered || isTooLate
  const submit = async () => {
    // The customer may have taken some back since.
    const offeredIds = rows.map(({ schedule }) => schedule.id)
    if (await onSubmit(chosenIds.filter((id) => offeredIds.includes(id)))) close()
  }
  return (
    <SheetContent showBottomButton={!isLocked} loading={isSending} onBottomButtonPress={submit}>
      {isTooLate && !isAnswered ? (
        <Text size="size6" weight="bold" color="default" text={t('brv_label_nobody_is_sought')} />
      ) : null}
      {helpers.sortTimeslots(rows[0], rows).map(({ schedule }) => (
        <MarkAvailabilityItem
          key={schedule.id}
          schedule={schedule}
          isChosen={!isLocked && chosenIds.includes(schedule.id)}
          isLocked={isLocked}
          onChange={(isChosen) =>
            setChosenIds((ids) => (isChosen ? [...ids, schedule.id] : ids.filter((id) => id !== schedule.id)))
          }
        />
      ))}
    </SheetContent>
  )
}
