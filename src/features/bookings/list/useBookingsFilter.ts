import { useState } from 'react'
import { queries } from '@/api'
import { dayOf } from '@/api/helpers/time'
import { useT } from '@/i18n'
import type { BookingsFilterProps } from './BookingsFilter'
import type { ServiceChoice } from './rules'

type Choice = { service: ServiceChoice; startDate?: Date; endDate?: Date }
type Option = { value: ServiceChoice; label: string }

const EVERYTHING: Choice = { service: 'all' }

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds))

const byLabel = ({ label }: Option, other: Option) => (label < other.label ? -1 : 1)

export function useBookingsFilter({ reference, onApplyFilter }: BookingsFilterProps) {
  const t = useT()
  const { data, isFetching, error, refetch } = queries.services.useFetchServicesList({ all: true })
  const [choice, setChoice] = useState(EVERYTHING)
  const [isApplied, setIsApplied] = useState(false)
  const { service, startDate, endDate } = choice
  const services = data?.list.map(({ id, name }): Option => ({ value: id, label: t(name) })).sort(byLabel)

  /** The button shows for a moment that the choice was taken, and takes no second press meanwhile. */
  const apply = async () => {
    onApplyFilter?.(service, startDate, endDate, 'all')
    setIsApplied(true)
    await pause(1000)
    reference.current?.close()
    await pause(500)
    setIsApplied(false)
  }

  const reset = () => {
    setChoice(EVERYTHING)
    onApplyFilter?.()
  }

  return {
    states: { ...choice, isApplied },
    memos: {
      options: services ? [{ value: 'all' as const, label: t('brv_label_all') }, ...services] : [],
      isBackwards: Boolean(startDate && endDate && dayOf(endDate) < dayOf(startDate)),
    },
    eventHandlers: { change: (changes: Partial<Choice>) => setChoice({ ...choice, ...changes }), apply, reset },
    apis: { services: { isFetching, error, refetch } },
  }
}
