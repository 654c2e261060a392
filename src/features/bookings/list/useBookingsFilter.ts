import { useState } from 'react'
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
  close: () => void
}

const byLabel = ({ label }: Option, other: Option) => (label < other.label ? -1 : 1)

export function useBookingsFilter({ choice, onChoose, onApplyFilter, close }: FilterFormProps) {
  const t = useT()
  const services = queries.services.useFetchServicesList({ all: true })
  const [isApplied, setIsApplied] = useState(false)
  const { service, startDate, endDate } = choice
  const options = services.data?.list.map(({ id, name }): Option => ({ value: id, label: t(name) })).sort(byLabel)

  /** The button shows for a moment that the choice was taken, and takes no second press meanwhile. */
  const apply = async () => {
    onApplyFilter?.(service, startDate, endDate, 'all')
    setIsApplied(true)
    await new Promise((resolve) => setTimeout(resolve, 1000))
    close()
  }

  const reset = () => {
    onChoose(EVERYTHING)
    onApplyFilter?.()
  }

  return {
    states: { isApplied },
    memos: {
      options: options ? [{ value: 'all' as const, label: t('brv_label_all') }, ...options] : [],
      isBackwards: Boolean(startDate && endDate && dayOf(endDate) < dayOf(startDate)),
    },
    eventHandlers: { change: (changes: Partial<Choice>) => onChoose({ ...choice, ...changes }), apply, reset },
    apis: { services },
  }
}
