import { useEffect, useRef, useState, type ReactNode } from 'react'
import type { Role, StyleProp, View, ViewStyle } from 'react-native'
import { takeFocus } from './focus'
import { Moving } from './Moving'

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

type PanelProps = {
  /** It comes when it has been drawn, and goes when this turns false. */
  isShown: boolean
  movement: keyof typeof AWAY
  /** What screen readers and tests call it. */
  label?: string
  role?: Role
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** The content of a layer: it moves in, and takes the focus. */
export function Panel({ isShown, movement, label, role = 'dialog', style, children }: PanelProps) {
  const panel = useRef<View>(null)
  const [isLaidOut, setIsLaidOut] = useState(false)
  useEffect(() => takeFocus(panel.current), [])
  return (
    <Moving
      ref={panel}
      role={role}
      aria-modal
      aria-label={label}
      tabIndex={-1}
      onLayout={() => setIsLaidOut(true)}
      style={[style, (isShown && isLaidOut ? HERE : AWAY)[movement]]}
    >
      {children}
    </Moving>
  )
}
