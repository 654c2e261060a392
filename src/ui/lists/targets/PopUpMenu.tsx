/*
 * Narrows the shared popup menu to the options whose `visible` is truthy; an option that leaves
 * the flag out is dropped as well, so callers must set it.
 */
import type { ReactNode } from 'react'
import { PopupMenu, type MenuOption } from '../../overlay/PopupMenu'

type PopUpMenuProps<Option extends MenuOption & { visible?: boolean }> = {
  options?: readonly Option[]
  onPressView?: (id: Option['id']) => void
  disabled?: boolean
  children?: ReactNode
}

/** A menu that shows its visible options alone. */
export const PopUpMenu = <Option extends MenuOption & { visible?: boolean }>({
  options = [],
  ...rest
}: PopUpMenuProps<Option>) => <PopupMenu {...rest} options={options.filter(({ visible }) => visible)} />
