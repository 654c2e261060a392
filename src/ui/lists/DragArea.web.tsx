// The browser's own events do here what a gesture library does on phones: nothing needs to load.
import { useEffect, useEffectEvent, useRef } from 'react'
import { View } from 'react-native'
import { LONG_PRESS, type DragAreaProps, type Step } from './DragArea.shared'

/** A pointer that wanders further than this before the time is up scrolls or selects. */
const SLACK = 8

/**
 * Any other key gives undefined, which the key handler takes as a sign to leave the event alone.
 */
const STEPS: Record<string, Step | undefined> = { ArrowDown: 1, ArrowUp: -1 }

/** Hears a long press and the movement after it, and the arrow keys. */
export function DragArea({ onLift, onMove, onDrop, onStep, style, children }: DragAreaProps) {
  const area = useRef<View>(null)
  // The listeners are attached once, when the area mounts. Effect events let them call the
  // handlers of the latest render, where plain props would stay those of the first.
  const lift = useEffectEvent(onLift)
  const move = useEffectEvent(onMove)
  const drop = useEffectEvent(onDrop)
  const step = useEffectEvent(onStep)

  useEffect(() => {
    const element = area.current as unknown as HTMLElement
    return listen(element, {
      lift: (y) => lift(y),
      move: (y) => move(y),
      drop: () => drop(),
      step: (y, by) => step(y, by),
    })
  }, [])

  return (
    <View ref={area} style={style}>
      {children}
    </View>
  )
}

type Handlers = {
  lift: (y: number) => void
  move: (y: number) => void
  drop: () => void
  step: (y: number, step: Step) => void
}

/**
 * A press is either waiting for its timer or, once `isDragging` is set, a drag. The returned
 * function undoes everything, so the effect can use it as its cleanup.
 */
function listen(element: HTMLElement, { lift, move, drop, step }: Handlers) {
  const stop = new AbortController()
  let timer: ReturnType<typeof setTimeout> | undefined
  let start = { x: 0, y: 0 }
  let isDragging = false

  // Turns a height in the window into one in the area: a pointer at 300 over an area whose top is
  // at 120 gives 180. The top is measured anew each time, since scrolling shifts it.
  const inArea = (clientY: number) => clientY - element.getBoundingClientRect().top
  const on = <Name extends keyof DocumentEventMap>(
    target: Document | HTMLElement,
    names: Name[],
    handler: (event: DocumentEventMap[Name]) => void,
    options?: AddEventListenerOptions,
  ) =>
    names.forEach((name) =>
      target.addEventListener(name, handler as EventListener, { ...options, signal: stop.signal }),
    )

  // Runs for every release in the document, so `drop` is called only if a drag had begun. The flag
  // falls one task later; cleared at once, it would let the closing click through to the row.
  const end = () => {
    clearTimeout(timer)
    if (!isDragging) return
    drop()
    // The click that ends the drag comes right after it.
    setTimeout(() => (isDragging = false))
  }

  on(element, ['pointerdown'], ({ button, clientX, clientY, target }) => {
    if (button) return
    start = { x: clientX, y: clientY }
    timer = setTimeout(() => {
      isDragging = true
      // Whatever was pressed there lets go.
      target?.dispatchEvent(new Event('dragstart', { bubbles: true }))
      lift(inArea(start.y))
    }, LONG_PRESS)
  })
  on(document, ['pointermove'], ({ clientX, clientY }) => {
    // The distance is taken from where the press began: 5 across and 7 down make about 8.6 and
    // cancel the press, 5 and 6 make about 7.8 and don't.
    if (isDragging) move(inArea(clientY))
    else if (Math.hypot(clientX - start.x, clientY - start.y) > SLACK) clearTimeout(timer)
  })
  on(document, ['pointerup', 'pointercancel'], end)

  const keep = (event: Event) => {
    if (!isDragging) return
    event.preventDefault()
    event.stopPropagation()
  }
  // `passive: false` is needed for `preventDefault` to hold the page still; if the browser
  // scrolled, it would cancel the pointer and end the drag.
  on(element, ['touchmove'], keep, { passive: false })
  // Caught on the way down, before the row beneath hears of them.
  on(element, ['click', 'contextmenu', 'selectstart'], keep, { capture: true })

  on(element, ['keydown'], (event) => {
    const by = STEPS[event.key]
    const target = event.target as HTMLElement
    if (!by || target.matches('input, textarea, [role="adjustable"], [role="slider"]')) return
    event.preventDefault()
    const { top, height } = target.getBoundingClientRect()
    // A key press has no pointer height, so the middle of the focused element stands in for it:
    // top 200 and height 50 give 225, less the top of the area.
    step(inArea(top + height / 2), by)
  })

  return () => {
    clearTimeout(timer)
    stop.abort()
  }
}
