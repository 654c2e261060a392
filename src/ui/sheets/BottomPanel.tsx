import { use, type ReactNode } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import { KeyboardAvoidingView } from '@/platform/keyboard'
import { IsOnTop } from '../overlay/Layer'
import { Panel } from '../overlay/Panel'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { useSwipeDown } from './useSwipeDown'

export type BottomPanelProps = {
  isShown: boolean
  /** A share of the window ("85%") or a number of points. Without one the panel is as high as its content. */
  height?: ViewStyle['height']
  label?: string
  /** Turned off by panels whose content makes room for the keyboard by itself. */
  avoidsKeyboard?: boolean
  /** A finger can pull the panel down by its upper end; this is called when it is to go. */
  onSwipeDown?: () => void
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** Slides up from the bottom edge of its layer and stays above the keyboard. */
export function BottomPanel(props: BottomPanelProps) {
  const { isShown, height, label, avoidsKeyboard = true, onSwipeDown, style, children } = props
  const { offset, handlers } = useSwipeDown(use(IsOnTop) ? onSwipeDown : undefined)
  const themed = useThemedStyles(styles)
  return (
    <KeyboardAvoidingView behavior="padding" enabled={avoidsKeyboard} pointerEvents="box-none" style={themed.column}>
      <Panel
        {...handlers}
        isShown={isShown}
        movement="rise"
        offset={offset}
        aria-label={label}
        style={[themed.panel, { height }, style]}
      >
        {children}
      </Panel>
    </KeyboardAvoidingView>
  )
}

const styles = ({ colors }: Theme) =>
  ({
    column: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end' },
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
