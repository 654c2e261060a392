// A list that recycles its rows leaves them in the document in any order, though they stand in the right places. The
// Tab key and screen readers follow the document, so the rows are put in order there too, once the list is at rest.
import { useEffect, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { sizeTeller, type CellProps } from './Cell.shared'
import { useRowPresses } from './pressedRows'

const PAUSE = 150

const indexes = new WeakMap<Element, number>()
const timers = new WeakMap<Element, ReturnType<typeof setTimeout>>()

export function Cell({ index, ref, onLayout, ...rest }: CellProps) {
  const cell = useRef<View>(null)
  useImperativeHandle(ref, () => cell.current as View)

  useEffect(() => {
    const element = cell.current as unknown as HTMLElement
    const list = element.parentElement
    if (!list) return
    indexes.set(element, index)
    clearTimeout(timers.get(list))
    timers.set(
      list,
      setTimeout(() => putInOrder(list), PAUSE),
    )
  }, [index])

  const tellSize = sizeTeller(onLayout)
  return (
    <View
      ref={cell}
      {...rest}
      pointerEvents={useRowPresses()}
      // What has been removed meanwhile has no size.
      onLayout={(event) => cell.current && tellSize(event)}
    />
  )
}

const FRAME = 16

/** Moves a row at a time, since the browser draws each of them anew: together they would halt a slow one. */
function putInOrder(list: Element) {
  const cells = [...list.children]
  const ordered = cells.toSorted((one, other) => (indexes.get(one) ?? 0) - (indexes.get(other) ?? 0))
  let next: Element | null = null
  for (const cell of ordered.toReversed()) {
    // The one with the focus would lose it on the way, so the others move around it.
    const stays = cell.nextElementSibling === next || cell.contains(document.activeElement)
    if (!stays) {
      list.insertBefore(cell, next)
      timers.set(
        list,
        setTimeout(() => putInOrder(list), FRAME),
      )
      return
    }
    next = cell
  }
}
