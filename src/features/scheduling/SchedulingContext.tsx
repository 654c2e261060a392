// Which week the scheduling board shows.
import { createContext, use, useState, type ReactNode } from 'react'
import { add } from '@/api/helpers/time'
import { useToday } from '@/api/helpers/useTime'
import { weekOf } from './week'

function useWeek() {
  const today = useToday()
  /** Weeks from the current one. */
  const [counter, setCounter] = useState(0)
  const [rangeBy, onSelectRangeBy] = useState<'weekly' | 'monthly'>('weekly')
  return {
    ...weekOf(add(today, counter, 'weeks')),
    counter,
    /** What was last chosen in the header. The board shows a week in any case. */
    rangeBy,
    onSelectRangeBy,
    onIncrement: () => setCounter((count) => count + 1),
    onDecrement: () => setCounter((count) => count - 1),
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
