import { useT } from '@/i18n'
import { DetailRow } from '@/ui'
import type { GivenBooking } from '../../rules'

/** What the booking answers to the questions of its service. */
export function ServiceAnswers({ booking }: { booking: GivenBooking }) {
  const t = useT()
  return booking?.questions?.map(({ id, question, answers }) => (
    <DetailRow
      key={id}
      label={question}
      value={answers
        ?.map(({ answer }) => t(answer))
        .join(',\n')
        .trim()}
      capitalize={false}
    />
  ))
}
