import type { ViewProps } from 'react-native'

const STEPS: Record<string, number> = { ArrowDown: 1, ArrowUp: -1 }

/** For a list of choices: the arrow keys lead from one to the next. */
export const arrowKeys = {
  onKeyDown: (event: KeyboardEvent) => {
    const step = STEPS[event.key]
    const list = event.currentTarget as HTMLElement
    const choices = [...list.querySelectorAll<HTMLElement>('[tabindex="0"]')]
    if (!step || !choices.length) return
    event.preventDefault()
    const from = choices.indexOf(document.activeElement as HTMLElement)
    const next = from < 0 && step < 0 ? -1 : from + step
    choices.at(next % choices.length)?.focus()
  },
} as unknown as ViewProps
