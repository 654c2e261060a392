import type { ViewProps } from 'react-native'

const middleOf = (element: Element) => {
  const { x, y, width, height } = element.getBoundingClientRect()
  return { x: x + width / 2, y: y + height / 2, width }
}

/** The nearest one above or below. */
function inColumn(buttons: HTMLElement[], from: HTMLElement, step: number) {
  const here = middleOf(from)
  return buttons
    .map((button) => ({ button, there: middleOf(button) }))
    .filter(({ there }) => Math.abs(there.x - here.x) < here.width / 2 && (there.y - here.y) * step > 1)
    .sort((a, b) => Math.abs(a.there.y - here.y) - Math.abs(b.there.y - here.y))[0]?.button
}

const inRow = (buttons: HTMLElement[], from: HTMLElement, step: number) => buttons[buttons.indexOf(from) + step]

const KEYS = {
  ArrowLeft: { step: -1, find: inRow },
  ArrowRight: { step: 1, find: inRow },
  ArrowUp: { step: -1, find: inColumn },
  ArrowDown: { step: 1, find: inColumn },
} as const

const isArrow = (key: string): key is keyof typeof KEYS => key in KEYS

/**
 * For buttons in rows: the arrow keys lead from one to the next. `onLeave` shows what lies before (-1) or after (1)
 * them, where the focus then goes on, and answers whether there is any.
 */
export const gridKeys = (onLeave?: (step: -1 | 1) => boolean) =>
  ({
    onKeyDown: (event: KeyboardEvent) => {
      const grid = event.currentTarget as HTMLElement
      const from = event.target as HTMLElement
      const buttonsOf = () => [...grid.querySelectorAll<HTMLElement>('button:enabled')]
      if (!isArrow(event.key) || !buttonsOf().includes(from)) return
      event.preventDefault()
      const { step, find } = KEYS[event.key]
      const next = find(buttonsOf(), from, step)
      if (next || !onLeave?.(step)) return next?.focus()
      // By then, the others are there.
      setTimeout(() =>
        buttonsOf()
          .at(step < 0 ? -1 : 0)
          ?.focus(),
      )
    },
  }) as unknown as ViewProps
