import { useRef, useState } from 'react'
import type { SheetReference } from '@/ui'

/** A sheet whose form changes a record, or makes a new one when it is opened without. */
export function useFormSheet<Item>() {
  const sheet = useRef<SheetReference>(null)
  const [edited, setEdited] = useState<Item>()

  const edit = (item?: Item) => {
    setEdited(item)
    sheet.current?.open()
  }

  return { sheet, edited, edit }
}
