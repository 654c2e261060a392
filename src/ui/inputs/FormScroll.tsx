import {
  createContext,
  use,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  type ComponentProps,
  type ComponentRef,
  type Ref,
} from 'react'
import { useWindowDimensions, View, type ScrollView, type Text } from 'react-native'
import { SafeAreaInsetsContext, useSafeAreaInsets } from 'react-native-safe-area-context'
import { KeyboardAwareScrollView, useKeyboardHeight } from '@/platform/keyboard'
import { useClearOfEdge } from '../hooks/useClearOfEdge'
import { useRoomForBar } from '../hooks/useRoomForBar'
import { IsOnTop } from '../overlay/Layer'
import { keepInSight } from '../toasts/place'

type Place = { top: number; bottom: number }

const placeOf = (view: View) =>
  new Promise<Place>((resolve) => {
    view.measureInWindow((_x, y, _width, height) => resolve({ top: y, bottom: y + height }))
  })

/** Of the field itself, which stands above its message, and of a toast that says why. */
const ROOM = 150

/** Between field and keyboard stands the bar of buttons. */
const ROOM_FOR_BAR = 100

const Reveal = createContext<((message: View, fieldAbove: number) => () => void) | null>(null)

/**
 * For what has to be seen, such as what says that something is wrong: the form around it scrolls there whenever `cause` is
 * another one. `fieldAbove` is the height of the field, where that stands above.
 */
export function useReveal<Shown extends View | Text>(cause: unknown, fieldAbove = 0) {
  const reveal = use(Reveal)
  const shown = useRef<Shown>(null)
  const show = useEffectEvent(() => (cause && shown.current ? reveal?.(shown.current, fieldAbove) : undefined))
  useEffect(() => show(), [cause])
  return shown
}

type FormScrollProps = Omit<ComponentProps<typeof KeyboardAwareScrollView>, 'ref'> & { ref?: Ref<ScrollView> }

/** Scrolls a form: above the keyboard, and to the first field that turns out to be wrong where that one is out of sight. */
export function FormScroll({ ref, children, contentContainerStyle, ...props }: FormScrollProps) {
  const scroll = useRef<ComponentRef<typeof KeyboardAwareScrollView>>(null)
  const start = useRef<View>(null)
  const isRevealing = useRef(false)
  const isOnTop = use(IsOnTop)
  const offset = useRoomForBar() ? ROOM_FOR_BAR : 0
  const window = useWindowDimensions()
  const keyboard = useKeyboardHeight()
  const content = useClearOfEdge(contentContainerStyle)
  const insets = useSafeAreaInsets()
  useImperativeHandle(ref, () => scroll.current as ScrollView)

  const bringIntoSight = async (message: View) => {
    // Messages of a sheet above reach it too. Of several that appear together, the first one reports first.
    if (!isOnTop || isRevealing.current || !start.current) return
    isRevealing.current = true
    const frame = scroll.current as unknown as View
    const [seen, first, wrong] = await Promise.all([frame, start.current, message].map(placeOf))
    isRevealing.current = false
    if (!seen || !first || !wrong) return
    const end = keyboard ? Math.min(seen.bottom, window.height - keyboard - offset) : seen.bottom
    if (wrong.top >= seen.top && wrong.bottom <= end) return wrong
    // Little may be left between header and keyboard: what is wrong goes before what stands above it.
    const room = Math.max(Math.min(ROOM, end - seen.top - (wrong.bottom - wrong.top)), 0)
    scroll.current?.scrollTo({ y: wrong.top - first.top - room, animated: true })
  }

  /** Answers what is to be called once it is mended. */
  const reveal = (message: View, fieldAbove: number) => {
    let isMended = false
    let release = () => {}
    void bringIntoSight(message).then((place) => {
      if (place && !isMended) release = keepInSight({ ...place, top: place.top - fieldAbove })
    })
    return () => {
      isMended = true
      release()
    }
  }

  return (
    <Reveal value={reveal}>
      <KeyboardAwareScrollView
        keyboardShouldPersistTaps="handled"
        bottomOffset={offset}
        {...props}
        ref={scroll}
        contentContainerStyle={content}
      >
        <View ref={start} style={START} />
        {/* A list among them doesn't end at the edge. */}
        <SafeAreaInsetsContext value={insets.bottom ? { ...insets, bottom: 0 } : insets}>
          {children}
        </SafeAreaInsetsContext>
      </KeyboardAwareScrollView>
    </Reveal>
  )
}

const START = { position: 'absolute', top: 0 } as const
