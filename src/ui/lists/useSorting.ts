import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Animated } from 'react-native'
import { attempt } from '../controls/lock'
import type { Step } from './DragArea.shared'
import { moveRow, placeAt, type Drag } from './sorting'

export type SortingOptions<Item> = {
  data: readonly Item[]
  /** Hears all rows in their new order; the parent passes them back as `data`. */
  onDragEnd: (data: Item[]) => void
  onDragStart?: (item: Item) => void
  canDrag?: (item: Item) => boolean
}

const SETTLE = 150
/** Near its upper and lower edge the list scrolls along, by this much at most each time. */
const EDGE = 60
const STRIDE = 14

/** Drags the rows of a list: `drag` is the one on its way, at the height `top` above the others. */
export function useSorting<Item>({ data, onDragEnd, onDragStart, canDrag = () => true }: SortingOptions<Item>) {
  const list = useRef<FlashListRef<Item>>(null)
  const [drag, setDrag] = useState<Drag | null>(null)
  const [top] = useState(() => new Animated.Value(0))
  /** Events come faster than drawings: what the finger holds, where it is and how far below the row's upper edge. */
  const finger = useRef<{ held: Drag; y: number; inRow: number } | null>(null)

  const boxOf = (index: number) => list.current?.getLayout(index)
  /** How far the list's upper edge lies below its first row. */
  const scrolled = () => (list.current?.getAbsoluteLastScrollOffset() ?? 0) - (list.current?.getFirstItemOffset() ?? 0)
  const listHeight = () => list.current?.getWindowSize().height ?? 0

  const indexAt = (y: number) => {
    const place = y + scrolled()
    return data.findIndex((_, index) => {
      const box = boxOf(index)
      return box && place >= box.y && place < box.y + box.height
    })
  }

  const lift = (y: number) => {
    const from = indexAt(y)
    const item = data[from]
    const box = boxOf(from)
    if (item === undefined || !box || !canDrag(item)) return
    const held = { from, to: from, height: box.height }
    finger.current = { held, y, inRow: y + scrolled() - box.y }
    top.setValue(box.y - scrolled())
    setDrag(held)
    onDragStart?.(item)
  }

  const move = (y: number) => {
    if (!finger.current) return
    const { held, inRow } = finger.current
    const upperEdge = Math.max(Math.min(y - inRow, listHeight() - held.height), 0)
    const to = placeAt(upperEdge + scrolled(), held.from, boxOf)
    top.setValue(upperEdge)
    finger.current = { held: { ...held, to }, y, inRow }
    if (to !== held.to) setDrag(finger.current.held)
  }

  const drop = () => {
    if (!finger.current) return
    const { from, to, height } = finger.current.held
    finger.current = null
    const target = boxOf(to)
    const place = target ? target.y + (to > from ? target.height - height : 0) - scrolled() : 0
    Animated.timing(top, { toValue: place, duration: SETTLE, useNativeDriver: false }).start(() => {
      if (from !== to) attempt(() => onDragEnd(moveRow(data, from, to)))
      setDrag(null)
    })
  }

  const canStep = (from: number, by: Step) => {
    const item = data[from]
    return item !== undefined && canDrag(item) && data[from + by] !== undefined
  }
  const step = (from: number, by: Step) => canStep(from, by) && onDragEnd(moveRow(data, from, from + by))

  const scrollAlong = useEffectEvent(() => {
    const y = finger.current?.y
    if (y === undefined) return
    const beyond = Math.min(y - EDGE, 0) + Math.max(y - listHeight() + EDGE, 0)
    if (!beyond) return
    const by = Math.max(Math.min(beyond / EDGE, 1), -1) * STRIDE
    list.current?.scrollToOffset({ offset: list.current.getAbsoluteLastScrollOffset() + by, animated: false })
    move(y)
  })

  const isDragging = drag !== null
  useEffect(() => {
    if (!isDragging) return
    const timer = setInterval(() => scrollAlong(), 16)
    return () => clearInterval(timer)
  }, [isDragging])

  return {
    list,
    drag,
    top,
    handlers: { onLift: lift, onMove: move, onDrop: drop, onStep: (y: number, by: Step) => step(indexAt(y), by) },
    placeOf: (index: number) => ({
      index,
      count: data.length,
      canStep: (by: Step) => canStep(index, by),
      step: (by: Step) => void step(index, by),
    }),
  }
}
