import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useId,
  useLayoutEffect,
  useState,
  type ContextType,
  type ReactNode,
} from 'react'
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native'
import { InSight } from '@/api/client/inSight'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { Portal } from 'react-native-teleport'
import { Moving } from '../motion/Moving'
import { MOVE } from '../motion/Moving.shared'
import { beneath } from './beneath'
import { leaveFocus } from './focus'
import { enter, isOnTop, leave, useOpenLayers } from './layers'
import { onBack } from './onBack'
import { useOpening } from './useOpening'

export type LayerProps = {
  isOpen: boolean
  /** The user wants it closed: a tap beside the content, the Escape key or Android's back button. */
  onClose: () => void
  /** Colour of the veil over everything beneath. */
  veil?: string
  children: ReactNode
}

/**
 * One layer of the overlay, above everything that opened before it. The children stay in the tree of whoever draws
 * it. They exist from the opening until the layer has gone, so their state starts anew each time.
 */
export function Layer(props: LayerProps) {
  const opening = useOpening(props.isOpen, MOVE)
  return opening ? <PresentLayer key={opening} {...props} /> : null
}

function PresentLayer({ isOpen, onClose, veil = 'rgba(0,0,0,0.3)', children }: LayerProps) {
  const isInSight = use(InSight)
  const { hasEntered, isCovered } = useAttention(isOpen && isInSight, onClose)
  const [isLaidOut, setIsLaidOut] = useState(false)
  const hasArrived = useArrival(isLaidOut)
  const insets = use(WindowInsets)
  return (
    <Portal hostName="root">
      <View
        {...KEEPS_PRESSES}
        pointerEvents="auto"
        onLayout={() => setIsLaidOut(true)}
        style={[StyleSheet.absoluteFill, !isInSight && { display: 'none' }]}
      >
        <View {...beneath(isCovered)} style={StyleSheet.absoluteFill}>
          <Moving style={[StyleSheet.absoluteFill, { backgroundColor: veil, opacity: isOpen && isLaidOut ? 1 : 0 }]} />
          <Pressable aria-hidden focusable={false} tabIndex={-1} onPress={onClose} style={StyleSheet.absoluteFill} />
          {hasEntered ? (
            <SafeAreaInsetsContext value={insets}>
              <IsOnTop value={!isCovered}>{children}</IsOnTop>
            </SafeAreaInsetsContext>
          ) : null}
        </View>
        {/* While the layer comes or goes, a tap is the second of a double one: neither it nor what lies beneath is meant. */}
        {isOpen && hasArrived ? null : <View aria-hidden collapsable={false} style={StyleSheet.absoluteFill} />}
      </View>
    </Portal>
  )
}

function useArrival(isLaidOut: boolean) {
  const [hasArrived, setHasArrived] = useState(false)
  useEffect(() => {
    if (!isLaidOut) return
    const timer = setTimeout(() => setHasArrived(true), MOVE)
    return () => clearTimeout(timer)
  }, [isLaidOut])
  return hasArrived
}

/** Whether the layer around a component, or the app beneath all layers, is what the user sees to. */
export const IsOnTop = createContext(true)

/** A layer reaches all edges of the window, also when whoever draws it doesn't. */
export const WindowInsets = createContext<ContextType<typeof SafeAreaInsetsContext>>(null)

const stop = (event: { stopPropagation: () => void }) => event.stopPropagation()

/** Presses would go on to whoever draws the layer: to a row, say, that is a button itself. */
const KEEPS_PRESSES = { onStartShouldSetResponder: () => true, onClick: stop, onKeyDown: stop } as ViewProps

/** Takes its place among the open layers. The content comes afterwards, so that layers in it open above this one. */
function useAttention(isOpen: boolean, onClose: () => void) {
  const id = useId()
  const openLayers = useOpenLayers()
  const [hasEntered, setHasEntered] = useState(false)
  if (!hasEntered && openLayers.includes(id)) setHasEntered(true)

  const goBack = useEffectEvent(() => {
    if (isOnTop(id)) onClose()
  })

  useLayoutEffect(() => {
    if (!isOpen) return
    const giveFocusBack = leaveFocus()
    const stopListening = onBack(() => goBack())
    enter(id)
    return () => {
      leave(id)
      stopListening()
      giveFocusBack()
    }
  }, [id, isOpen])

  return { hasEntered, isCovered: openLayers.at(-1) !== id }
}
