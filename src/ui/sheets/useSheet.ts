import { useRef, useState } from 'react'
import type { SheetReference } from './SheetModal'

/** Forms that make a new record where they are opened without one: `useSheet<Talent | undefined>()`, then `form.open()`. */
type Opened<Item> = undefined extends Item ? [item?: Item] : [item: Item]

/**
 * A sheet and what it was opened for: `const details = useSheet<Booking>()`, then `details.open(booking)` and
 * `<SheetModal reference={details.reference} ..>`. One that shows no record is opened by `open()`.
 */
export function useSheet<Item = void>() {
  const reference = useRef<SheetReference>(null)
  const latest = useRef<Item>(undefined)
  const [item, setItem] = useState<Item>()
  return {
    reference,
    /** Stays while the sheet closes. */
    item,
    // As a method it would be another one for each item, and the rows that it opens would be drawn again.
    open: (...[next]: Opened<Item>) => {
      latest.current = next
      setItem(() => next)
      reference.current?.open()
    },
    close: () => reference.current?.close(),
    /** What it shows at this moment, for answers that come late; nothing while it is closed. */
    showing: () => (reference.current?.show ? latest.current : undefined),
  }
}
