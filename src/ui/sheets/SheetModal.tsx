import {
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
  type ReactNode,
  type RefObject,
} from 'react'
import { InItsDepartment } from '@/api/client/userSettings'
import { InSheet, leaveForms } from '@/api/helpers/filledIn'
import { MOVE } from '../motion/Moving.shared'
import { Layer } from '../overlay/Layer'
import { useOpening } from '../overlay/useOpening'
import { BottomPanel } from './BottomPanel'
import { SheetContent, SheetSettings, type SheetContentProps } from './SheetContent'

/**
 * How a sheet is opened and closed by `useSheet`, which also holds what it was opened for.
 */
export type SheetReference = {
  open: () => void
  close: () => void
  /** Whether the sheet is open or opening. */
  readonly show: boolean
}

export type SheetHolder = { current: SheetReference | null }

export type SheetModalProps = Omit<SheetContentProps, 'close'> & {
  reference?: SheetHolder
  /**
   * Draws the content, a component with a `SheetContent` in it, in place of the `children`. It exists from the opening to
   * the closing, and so does the form that it holds. Its `close` closes this opening alone, however late it is called.
   */
  render?: (close: () => void) => ReactNode
  /** A share of the window ("85%") or a number of points. */
  sheetHeight?: number | `${number}%`
  /** Every close first asks `validator`, which tells the user why when it refuses. */
  validateBeforeClose?: boolean
  onOpen?: () => void
  onClose?: () => void
  /** A label for the reader of the code. */
  sheetName?: string
}

/** The panel follows the veil after this many milliseconds, in both directions. */
const PAUSE = 50

export function SheetModal(props: SheetModalProps) {
  const { sheetHeight, headerTitle, scrollable = false, render } = props
  const { isOpen, isPanelOpen, opening, close, giveUp, closeOpening, innerValidatorRef } = useTurns(props)
  const [sheet] = useState(() => Symbol())
  const leave = () => leaveForms(sheet, close)
  const isShown = isOpen && isPanelOpen
  const isPresent = useOpening(isShown, MOVE) > 0
  return (
    <Layer isOpen={isOpen} onClose={leave}>
      {isPresent ? (
        <BottomPanel
          key={opening}
          isShown={isShown}
          onGiveUp={giveUp}
          height={sheetHeight || '85%'}
          label={headerTitle}
          avoidsKeyboard={!scrollable}
        >
          <SheetSettings value={{ ...props, close: closeOpening, leave, innerValidatorRef }}>
            <InSheet value={sheet}>
              {render ? <InItsDepartment>{render(closeOpening)}</InItsDepartment> : <SheetContent />}
            </InSheet>
          </SheetSettings>
        </BottomPanel>
      ) : null}
    </Layer>
  )
}

function useTurns({ reference, validateBeforeClose, validator, onOpen, onClose }: SheetModalProps) {
  const [holderRef] = useState(reference)
  const innerValidatorRef = useRef<typeof validator>(undefined)
  const show = useRef(false)
  const openings = useRef(0)
  const [isOpen, setIsOpen] = useState(false)
  // What the panel went through: true for each opening, false for each closing.
  const [turns, turn] = useReducer(addTurn, [])
  const reported = useRef(0)

  const open = () => {
    if (!show.current) openings.current += 1
    show.current = true
    setIsOpen(true)
    setTimeout(() => turn(true), PAUSE)
  }

  const giveUp = () => {
    show.current = false
    setIsOpen(false)
    setTimeout(() => turn(false), PAUSE)
  }

  const close = () => {
    if (!validateBeforeClose || (innerValidatorRef.current ?? validator)?.()) giveUp()
  }

  const openNow = useEffectEvent(open)
  const closeNow = useEffectEvent(close)
  const report = useEffectEvent((isPanelOpen: boolean) => (isPanelOpen ? onOpen : onClose)?.())

  useLayoutEffect(() => {
    const steps = { open: () => openNow(), close: () => closeNow() }
    if (holderRef) holderRef.current = referenceTo(steps, show)
  }, [holderRef])

  useEffect(() => {
    const news = turns.slice(reported.current)
    reported.current = turns.length
    news.forEach((isPanelOpen) => report(isPanelOpen))
  }, [turns])

  const opening = turns.filter(Boolean).length
  const closeOpening = () => {
    if (show.current && openings.current === opening) close()
  }

  return { isOpen, isPanelOpen: turns.at(-1) ?? false, opening, close, giveUp, closeOpening, innerValidatorRef }
}

const referenceTo = ({ open, close }: Omit<SheetReference, 'show'>, show: RefObject<boolean>): SheetReference => ({
  open,
  close,
  get show() {
    return show.current
  },
})

const addTurn = (turns: boolean[], isPanelOpen: boolean) =>
  turns.at(-1) === isPanelOpen ? turns : [...turns, isPanelOpen]
