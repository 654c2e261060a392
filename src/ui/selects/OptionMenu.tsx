import type { ReactNode } from 'react'
import { PopupMenu } from '../overlay/PopupMenu'

export type SelectValue = string | number

export type SelectOption<Value extends SelectValue = SelectValue> = { label: string | number; value: Value }

type OptionMenuProps<Value extends SelectValue> = {
  options: readonly SelectOption<Value>[]
  selected?: SelectValue | null
  /** Title of a first entry that hands over null. */
  placeholder?: string | null
  onChoose: (value: Value | null) => void
  disabled?: boolean
  /** What opens the menu. */
  children: ReactNode
}

/** The list behind a simple select, with a check mark at the current choice. */
export function OptionMenu<Value extends SelectValue>(props: OptionMenuProps<Value>) {
  const { options, selected, placeholder, onChoose, disabled, children } = props
  const none = placeholder ? [{ label: placeholder, value: null }] : []
  const entries = [...none, ...options]
  const found = findIndexOf(entries, selected)
  const chosen = found < 0 && placeholder ? 0 : found
  return (
    <PopupMenu
      options={entries.map(({ label }, index) => ({
        id: index,
        title: String(label),
        state: index === chosen ? 'on' : 'off',
      }))}
      selectedEvent={chosen}
      onPressView={(index) => onChoose(entries[index]?.value ?? null)}
      disabled={disabled}
    >
      {children}
    </PopupMenu>
  )
}

const findIndexOf = (entries: readonly { value: unknown }[], selected: unknown) =>
  entries.findIndex(({ value }) => value === selected)

/** What a select shows for a value; nothing when no option has exactly this one. */
export const labelOf = (options: readonly SelectOption[], selected: unknown) =>
  String(options.find(({ value }) => value === selected)?.label ?? '')
