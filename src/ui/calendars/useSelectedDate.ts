import { useEffect, useEffectEvent, useState } from 'react'
import { isSame, isValid, now, toDate, type Time } from '@/api/helpers/time'
import type { PeriodMode } from './period'

/**
 * A date that the user selects, and to which the caller can lead: by another `date`, or by `goToDate`. `onSelect` hears
 * it at first, whenever the user selects one, even the same, and when the caller leads to another week or month.
 */
export function useSelectedDate(mode: PeriodMode, date: Time, onSelect: (date: Date) => void) {
  const given = isValid(date) ? toDate(date).getTime() : null
  const [state, setState] = useState(() => ({ given, selected: given === null ? now() : new Date(given) }))

  const select = (selected: Date) => setState({ given, selected })
  /** What lies in the period shown is no news: callers hand back what they heard. */
  const goToDate = (next: Time) =>
    select(isValid(next) && !isSame(next, state.selected, mode) ? toDate(next) : state.selected)
  if (given !== state.given) goToDate(date)

  const report = useEffectEvent(onSelect)
  useEffect(() => {
    report(state.selected)
  }, [state.selected])

  return { selected: state.selected, select, goToDate }
}
