/*
 * Prepares what a filter form shows and does, while the choice itself stays with the caller.
 * Changes go out through onChoose; the list hears of them only when apply or reset calls
 * onApplyFilter.
 */
import { queries } from '@/api'
import { dayOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import type { ServiceChoice } from './rules'

type Choice = { service: ServiceChoice; startDate?: Date; endDate?: Date }
type Option = { value: ServiceChoice; label: string }

export const EVERYTHING: Choice = { service: 'all' }

export type FilterFormProps = {
  choice: Choice
  onChoose: (choice: Choice) => void
  /** Hears what was chosen, and nothing when the filters are to go. */
  onApplyFilter?: (service?: ServiceChoice, startDate?: Date, endDate?: Date, status?: string) => void
}

const byLabel = ({ label }: Option, other: Option) => (label < other.label ? -1 : 1)

export function useBookingsFilter({ choice, onChoose, onApplyFilter }: FilterFormProps) {
  const t = useT()
  const services = queries.services.useFetchServicesList({ all: true })
  const { service, startDate, endDate } = choice
  // Sorted after translation, so the order follows the labels in sight. The map makes a new array,
  // which keeps the sort from reordering the fetched list.
  const options = services.data?.list.map(({ id, name }): Option => ({ value: id, label: t(name) })).sort(byLabel)

  const reset = () => {
    onChoose(EVERYTHING)
    onApplyFilter?.()
  }

  return {
    memos: {
      options: options ? [{ value: 'all' as const, label: t('brv_label_all') }, ...options] : [],
      isBackwards: Boolean(startDate && endDate && dayOf(endDate) < dayOf(startDate)),
    },
    eventHandlers: {
      // Builds on the choice of the current render, so two changes made before the next one would
      // lose the first; pass them together.
      change: (changes: Partial<Choice>) => onChoose({ ...choice, ...changes }),
      apply: () => onApplyFilter?.(service, startDate, endDate, 'all'),
      reset,
    },
    apis: { services },
  }
}
