import { useEffect, useEffectEvent, useState } from 'react'
import { isValid, now, toDate, type Time } from '@/api/helpers/time'

/**
 * A date that the user moves and the caller can set anew. `onSelect` hears it at first and each time it is set, even
 * to the same day.
 */
export function useSelectedDate(date: Time, onSelect: (date: Date) => void) {
  const given = isValid(date) ? toDate(date).getTime() : null
  const [state, setState] = useState(() => ({ given, selected: given === null ? now() : new Date(given) }))
  if (given !== state.given) setState({ given, selected: given === null ? state.selected : new Date(given) })

  const report = useEffectEvent(onSelect)
  useEffect(() => {
    report(state.selected)
  }, [state.selected])

  const select = (selected: Date) => setState({ given, selected })
  return [state.selected, select] as const
}
