import { use, type ReactNode } from 'react'
import { StyleSheet, useWindowDimensions, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import { IsOnTop } from '../overlay/Layer'
import { Panel } from '../overlay/Panel'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { useToastsBelow } from '../toasts/place'
import { useSwipeDown } from './useSwipeDown'

export type BottomPanelProps = {
  isShown: boolean
  /** A share of the window ("85%") or a number of points. Without one the panel is as high as its content. */
  height?: number | `${number}%`
  /** Its name for screen readers: the title that it shows. */
  label?: string
  /** Turned off by panels whose content makes room for the keyboard by itself. */
  avoidsKeyboard?: boolean
  /** A finger can pull the panel down by its upper end; this is called when it is to go. */
  onSwipeDown?: () => void
  /** Closes it without asking its content, which couldn't be drawn. */
  onGiveUp: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Slides up from the bottom edge of its layer and stays above the keyboard. */
export function BottomPanel(props: BottomPanelProps) {
  const { isShown, height, label, avoidsKeyboard = true, onSwipeDown, onGiveUp, style, children } = props
  const isOnTop = use(IsOnTop)
  const { offset, handlers } = useSwipeDown(isOnTop ? onSwipeDown : undefined)
  const window = useWindowDimensions()
  const top = use(SafeAreaInsetsContext)?.top ?? 0
  const themed = useThemedStyles(styles, { top })
  // Of the whole window, also while the keyboard takes a part of it: low panels would have no room left.
  const ownHeight = typeof height === 'string' ? (window.height * parseFloat(height)) / 100 : height
  useToastsBelow(isOnTop && ownHeight ? Math.max(window.height - ownHeight, top) : null)
  return (
    <KeyboardAvoidingView behavior="padding" enabled={avoidsKeyboard} pointerEvents="box-none" style={themed.column}>
      <Panel
        {...handlers}
        isShown={isShown}
        movement="rise"
        offset={offset}
        onGiveUp={onGiveUp}
        aria-label={label}
        style={[themed.panel, { height: ownHeight }, style]}
      >
        {children}
      </Panel>
    </KeyboardAvoidingView>
  )
}

const styles = ({ colors }: Theme, { top }: { top: number }) =>
  ({
    // Above the keyboard a high panel is as high as it can be, yet stays below the clock.
    column: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', paddingTop: top },
    panel: {
      width: '100%',
      maxHeight: '100%',
      overflow: 'hidden',
      borderTopLeftRadius: 16,
      borderTopRightRadius: 16,
      backgroundColor: colors.background.default,
      boxShadow: '0 2px 4px rgba(0,0,0,0.25)',
    },
  }) satisfies Record<string, ViewStyle>
