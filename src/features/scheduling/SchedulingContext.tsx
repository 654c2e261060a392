// Which week the scheduling board shows.
import { createContext, use, useState, type ReactNode } from 'react'
import { add } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { datesOf, weekOf, type DateRange } from './week'

function useWeek() {
  const today = useToday()
  /** Weeks from the current one. */
  const [counter, setCounter] = useState(0)
  const [chosen, setDateRange] = useState<DateRange | null>(null)
  const [rangeBy, onSelectRangeBy] = useState<'weekly' | 'monthly'>('weekly')
  const dateRange = chosen ?? weekOf(add(today, counter, 'weeks'))
  const step = (weeks: number) => {
    setCounter((count) => count + weeks)
    setDateRange(null)
  }
  return {
    ...datesOf(dateRange),
    dateRange,
    /** Shows other days until the next step. */
    setDateRange,
    counter,
    /** What was last chosen in the header. The board shows a week in any case. */
    rangeBy,
    onSelectRangeBy,
    onIncrement: () => step(1),
    onDecrement: () => step(-1),
  }
}

export type SchedulingState = ReturnType<typeof useWeek>

export const SchedulingCtx = createContext<SchedulingState | null>(null)

export const Provider = ({ children }: { children: ReactNode }) => (
  <SchedulingCtx value={useWeek()}>{children}</SchedulingCtx>
)

export function useSchedulingCtx() {
  const week = use(SchedulingCtx)
  if (!week) throw new Error('There is no scheduling week around this component')
  return week
}
