import { memo, useEffect, useRef, useState, type ReactNode } from 'react'
import type { View, ViewProps, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Boundary } from '../controls/Boundary'
import { NotLoaded } from '../controls/NotLoaded'
import { Moving } from '../motion/Moving'
import { takeFocus } from './focus'

const AWAY = {
  /** From beyond the bottom edge. */
  rise: { transform: [{ translateY: '100%' }] },
  /** In its place. */
  grow: { opacity: 0, transform: [{ scale: 0.92 }] },
} satisfies Record<string, ViewStyle>

const HERE = {
  rise: { transform: [{ translateY: '0%' }] },
  grow: { opacity: 1, transform: [{ scale: 1 }] },
} satisfies Record<string, ViewStyle>

type PanelProps = ViewProps & {
  /** It comes when it has been drawn, and goes when this turns false. */
  isShown: boolean
  movement: keyof typeof AWAY
  /** How far a finger has pulled it down. */
  offset?: number
  /** Closes it without asking its content, which couldn't be drawn. */
  onGiveUp: () => void
}

/** The content of a layer: it moves in, and takes the focus. Its `aria-label` is what screen readers and tests call it. */
export function Panel({ isShown, movement, offset = 0, onGiveUp, onLayout, style, children, ...rest }: PanelProps) {
  const t = useT()
  const panel = useRef<View>(null)
  const [isLaidOut, setIsLaidOut] = useState(false)
  useEffect(() => takeFocus(panel.current), [])
  return (
    <Moving
      role="dialog"
      accessibilityViewIsModal
      aria-modal
      tabIndex={-1}
      {...rest}
      ref={panel}
      onLayout={(event) => {
        setIsLaidOut(true)
        onLayout?.(event)
      }}
      isHeld={offset > 0}
      style={[
        style,
        (isShown && isLaidOut ? HERE : AWAY)[movement],
        offset > 0 && { transform: [{ translateY: offset }] },
      ]}
    >
      <Boundary
        fallback={(reload) => (
          <NotLoaded onReload={reload} wayOut={{ title: t('brv_label_close'), onPress: onGiveUp }} />
        )}
      >
        <Still isLive={isShown}>{children}</Still>
      </Boundary>
    </Moving>
  )
}

/** What is on its way out keeps its last look, though its owner may have emptied it already. */
const Still = memo(
  ({ children }: { isLive: boolean; children: ReactNode }) => children,
  (_, { isLive }) => !isLive,
)
Still.displayName = 'Still'
