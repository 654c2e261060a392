import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
  type ContextType,
  type ReactNode,
  type RefObject,
} from 'react'
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { Portal } from 'react-native-teleport'
import { InSight, readOldAgain } from '@/api/client/inSight'
import { attempt } from '../controls/lock'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import { Moving } from '../motion/Moving'
import { MOVE } from '../motion/Moving.shared'
import { beneath, UNSEEN } from './beneath'
import { leaveFocus, setFocusAside } from './focus'
import { enter, takePlace, useOpenLayers } from './layers'
import { useArrival } from './useArrival'
import { useOpening } from './useOpening'
import { WHOLE_WINDOW } from './wholeWindow'

export type LayerProps = {
  isOpen: boolean
  /** The user wants it closed: a tap beside it, the Escape key, Android's back button or VoiceOver's gesture. */
  onClose: () => void
  /** Colour of the veil over everything beneath. */
  veil?: string
  children: ReactNode
}

/**
 * One layer of the overlay, above everything that opened before it. The children stay in the tree of whoever draws
 * it. They exist from the opening until the layer has gone, so their state starts anew each time. It shows only while
 * the page that draws it is in front: who comes back finds it as it was.
 */
export function Layer(props: LayerProps) {
  const opening = useOpening(props.isOpen, MOVE)
  useEffect(() => (opening ? () => void readOldAgain() : undefined), [opening])
  return opening ? <PresentLayer key={opening} {...props} /> : null
}

function PresentLayer({ isOpen, onClose, veil = 'rgba(0,0,0,0.3)', children }: LayerProps) {
  const view = useRef<View>(null)
  const isAway = useIsAway(isOpen)
  const close = () => attempt(onClose)
  const { hasEntered, isCovered } = useAttention(isOpen, isAway, close)
  const [isLaidOut, setIsLaidOut] = useState(false)
  const hasArrived = useArrival(isLaidOut && !isAway, MOVE)
  const insets = use(WindowInsets)
  useFocusOfItsOwn(view, isAway)
  return (
    <Portal hostName="root">
      <View
        {...KEEPS_PRESSES}
        ref={view}
        pointerEvents={isAway ? 'none' : 'auto'}
        onLayout={() => setIsLaidOut(true)}
        onAccessibilityEscape={close}
        style={[WHOLE_WINDOW, isAway && UNSEEN]}
      >
        <View {...beneath(isCovered)} style={StyleSheet.absoluteFill}>
          <Moving style={[StyleSheet.absoluteFill, { backgroundColor: veil, opacity: isOpen && isLaidOut ? 1 : 0 }]} />
          <Pressable aria-hidden focusable={false} tabIndex={-1} onPress={close} style={StyleSheet.absoluteFill} />
          {hasEntered ? (
            <SafeAreaInsetsContext value={insets}>
              <TextGrowth value={GROWTH.text}>
                <IsOnTop value={!isCovered}>{children}</IsOnTop>
              </TextGrowth>
            </SafeAreaInsetsContext>
          ) : null}
        </View>
        {/* While the layer comes or goes, a tap is the second of a double one: neither it nor what lies beneath is meant. */}
        {isOpen && hasArrived ? null : <View aria-hidden collapsable={false} style={StyleSheet.absoluteFill} />}
      </View>
    </Portal>
  )
}

/** Whether another page hides the layer. One that is closing as its page is left goes in its own time. */
function useIsAway(isOpen: boolean) {
  const isInSight = use(InSight)
  const [wasAway, setWasAway] = useState(!isInSight)
  const isAway = !isInSight && (isOpen || wasAway)
  if (isAway !== wasAway) setWasAway(isAway)
  return isAway
}

/** The focus goes and comes back with the layer. */
function useFocusOfItsOwn(view: RefObject<View | null>, isAway: boolean) {
  const giveBack = useRef<(() => void) | null>(null)
  useLayoutEffect(() => {
    if (isAway) giveBack.current = setFocusAside(view.current)
    else giveBack.current?.()
  }, [view, isAway])
}

/** Whether the layer around a component, or the app beneath all layers, is what the user sees to. */
export const IsOnTop = createContext(true)

/** A layer reaches all edges of the window, also when whoever draws it doesn't. */
export const WindowInsets = createContext<ContextType<typeof SafeAreaInsetsContext>>(null)

const stop = (event: { stopPropagation: () => void }) => event.stopPropagation()

/** Presses would go on to whoever draws the layer: to a row, say, that is a button itself. */
const KEEPS_PRESSES = { onStartShouldSetResponder: () => true, onClick: stop, onKeyDown: stop } as ViewProps

/** Takes its place among the open layers. The content comes afterwards, so that layers in it open above this one. */
function useAttention(isOpen: boolean, isAway: boolean, onClose: () => void) {
  const [place] = useState(takePlace)
  const openLayers = useOpenLayers()
  const [hasEntered, setHasEntered] = useState(false)
  if (!hasEntered && openLayers.some((layer) => layer.place === place)) setHasEntered(true)
  const [wasSeen, setWasSeen] = useState(!isAway)
  if (!isAway && !wasSeen) setWasSeen(true)

  const close = useEffectEvent(onClose)

  useLayoutEffect(() => (isOpen && wasSeen ? leaveFocus() : undefined), [isOpen, wasSeen])

  useLayoutEffect(
    () => (isOpen && !isAway ? enter({ place, close: () => close() }) : undefined),
    [place, isOpen, isAway],
  )

  return { hasEntered, isCovered: openLayers.at(-1)?.place !== place }
}
