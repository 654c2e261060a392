import { useRef, useState, type ReactNode } from 'react'
import { Platform, View } from 'react-native'
import { useRowState } from '../controls/rowAround'
import { useLock } from '../controls/useLock'
import { useTheme } from '../theme/ThemeContext'
import { Layer } from './Layer'
import { MenuPanel, type Frame, type MenuOption } from './MenuPanel'
import { useCapturedPress } from './useCapturedPress'

export type { MenuOption } from './MenuPanel'

export type PopupMenuProps<Option extends MenuOption, Item> = {
  /** Stands above the options. */
  title?: string
  options?: readonly Option[] | null
  /**
   * Hears the chosen option's id and the `optionItem`, so that one handler can serve the menus of many rows. While the
   * promise that it returns is open, the same choice does nothing.
   */
  onPressView?: (eventId: Option['id'], optionItem: Item) => unknown
  optionItem?: Item
  /** Id of the current choice. */
  selectedEvent?: MenuOption['id'] | null
  disabled?: boolean
  /** What opens the menu: any control or view. A press on it opens the menu and does nothing else. */
  children?: ReactNode
}

export function PopupMenu<Option extends MenuOption, Item = undefined>(props: PopupMenuProps<Option, Item>) {
  const { title, options, onPressView, optionItem, selectedEvent, disabled = false, children } = props
  const { colors } = useTheme()
  const anchor = useRef<View>(null)
  const [frame, setFrame] = useState<Frame | null>(null)
  // Its record may leave the list meanwhile: the choice would be made for the next one.
  const [isOpen, setIsOpen] = useRowState(false)
  const once = useLock()
  const close = () => setIsOpen(false)

  const open = () =>
    // Not `measureInWindow`: on Android that counts from below the status bar, and the overlay begins above it.
    anchor.current?.measure((_x, _y, width, height, x, y) => {
      setFrame({ x, y, width, height })
      setIsOpen(true)
    })

  const choose = ({ id }: MenuOption) => {
    close()
    once(() => onPressView?.(id as Option['id'], optionItem as Item), { key: id })
  }

  const colorOf = ({ id }: MenuOption) =>
    Platform.OS === 'android' && id === selectedEvent ? colors.text.primary : colors.text.default

  const press = useCapturedPress(anchor, disabled ? null : open)
  return (
    <>
      <View ref={anchor} collapsable={false} {...press}>
        {children}
      </View>
      {frame && options?.length ? (
        <Layer isOpen={isOpen} onClose={close} veil="transparent">
          <MenuPanel
            isShown={isOpen}
            anchor={frame}
            title={title}
            options={options.map((option) => ({ ...option, titleColor: colorOf(option) }))}
            onChoose={choose}
            onClose={close}
          />
        </Layer>
      ) : null}
    </>
  )
}
