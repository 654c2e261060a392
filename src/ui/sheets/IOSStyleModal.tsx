/*
 * Shows content in a panel that takes a fixed share of the window, with an optional one-line
 * header, while the parent holds the open state in `show`. That value opens the layer at once, and
 * a delayed copy of it lets the panel follow; on closing, the panel starts first and the layer
 * goes after it. The layer, the panel and the default left button all end in one guarded `close`.
 * It only tells the parent, and nothing goes away until `show` changes.
 */
import { useEffect, useState, type ReactNode } from 'react'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { GROWTH, TextGrowth } from '../controls/TextGrowth'
import { Touchable } from '../controls/Touchable'
import { Layer } from '../overlay/Layer'
import type { Theme } from '../theme/theme'
import { useTheme, useThemedStyles } from '../theme/ThemeContext'
import { BottomPanel } from './BottomPanel'

type Content = ReactNode | (() => ReactNode)

export type IOSStyleModalProps = {
  show?: boolean
  /** Height of the panel as a share of the window's. */
  contentHeight?: number
  children?: ReactNode
  /** The user asks to close it; the parent then sets `show` to false. */
  onClose?: () => void
  title?: string
  showHeader?: boolean
  /** Stands in place of the left button. */
  leftHeader?: Content
  leftHeaderIcon?: keyof typeof LEFT_ICONS
  /** Without it the left button closes. */
  onPressLeftHeader?: () => void
  rightHeader?: Content
  /**
   * Reached only when `rightHeader` is given: without it the right side is an empty view that
   * can't be pressed.
   */
  onPressRightHeader?: () => void
  transparentBackgroud?: boolean
}

/** The left button closes, or leads a step back. */
const LEFT_ICONS = {
  close: { icon: 'close', label: 'brv_label_close' },
  'arrow-back-ios': { icon: 'chevron-left', label: 'brv_label_back' },
} as const

/** The veil comes first and goes last, the panel moves in between. */
const PAUSE = 100

export function IOSStyleModal(props: IOSStyleModalProps) {
  const { show = false, contentHeight = 0.5, children, onClose, title, showHeader = true } = props
  // With `show` set at 0 ms the layer opens at 0 and the panel rises at 100, when both values are
  // true. With `show` cleared the panel leaves at once, and the layer stays for 100 ms more
  // because `wasShown` is still true.
  const wasShown = useEarlier(show, PAUSE)
  // While the layer lingers after `show` has gone false, further requests are dropped, so the
  // parent isn't asked to close what it has already closed.
  const close = () => {
    if (show) onClose?.()
  }
  // A `contentHeight` of 0.5 becomes "50%", which is 400 points in a window 800 high. The header
  // gets `close` after the spread props, so it replaces the parent's unguarded `onClose`.
  return (
    <Layer isOpen={show || wasShown} onClose={close}>
      <BottomPanel
        isShown={show && wasShown}
        onGiveUp={close}
        height={`${contentHeight * 100}%`}
        label={title}
        style={[styles.panel, props.transparentBackgroud ? styles.unseen : styles.white]}
      >
        {showHeader ? <Header {...props} onClose={close} /> : null}
        <View style={styles.content}>{children}</View>
      </BottomPanel>
    </Layer>
  )
}

/** The value as it was `delay` milliseconds ago. */
function useEarlier(value: boolean, delay: number) {
  const [earlier, setEarlier] = useState(false)
  // A change within the delay cancels the waiting timer: a `show` that is true for only 60 ms
  // never reaches `earlier`, and the panel doesn't move.
  useEffect(() => {
    const timer = setTimeout(() => setEarlier(value), delay)
    return () => clearTimeout(timer)
  }, [value, delay])
  return earlier
}

/**
 * `leftHeader` is drawn outside any button and has to handle its own presses, while `rightHeader`
 * is wrapped in one that calls `onPressRightHeader`.
 */
function Header(props: IOSStyleModalProps) {
  const { title = '', leftHeader, leftHeaderIcon = 'close', onClose, onPressLeftHeader, rightHeader } = props
  const t = useT()
  const { colors } = useTheme()
  const themed = useThemedStyles(headerStyles)
  const { icon, label } = LEFT_ICONS[leftHeaderIcon]
  // An absent right side still gets an empty view as wide as the left button, which keeps the
  // title in the middle. Content given as a function sets its own width, so `fitted` takes the
  // minimum and the padding away.
  return (
    <TextGrowth value={GROWTH.narrow}>
      <View style={themed.header}>
        {leftHeader ? (
          contentOf(leftHeader)
        ) : (
          <Touchable
            accessibilityLabel={t(label)}
            activeOpacity={0.8}
            onPress={onPressLeftHeader ?? onClose}
            style={themed.left}
          >
            <LineIcon name={icon} size={30} color={colors.palettes.blue5} />
          </Touchable>
        )}
        <View style={themed.middle}>
          <Text numberOfLines={1} style={themed.title}>
            {title}
          </Text>
        </View>
        {rightHeader ? (
          <Touchable
            onPress={props.onPressRightHeader}
            style={[themed.right, typeof rightHeader === 'function' && themed.fitted]}
          >
            {typeof rightHeader === 'string' ? (
              <Text style={themed.action}>{rightHeader}</Text>
            ) : (
              contentOf(rightHeader)
            )}
          </Touchable>
        ) : (
          <View style={themed.right} />
        )}
      </View>
    </TextGrowth>
  )
}

/**
 * The function is called directly, not mounted as a component, so hooks inside it would count as
 * hooks of `Header`.
 */
const contentOf = (content: Content) => (typeof content === 'function' ? content() : content)

/**
 * `BottomPanel` puts the `style` it is given last, so these win over its own corners, background
 * and shadow.
 */
const styles = {
  panel: { borderTopLeftRadius: 15, borderTopRightRadius: 15 },
  white: { backgroundColor: '#fff' },
  unseen: { backgroundColor: 'transparent', boxShadow: 'none' },
  content: { flex: 1, width: '100%' },
} as const

const headerStyles = ({ colors, typography }: Theme) =>
  ({
    header: {
      flexDirection: 'row',
      width: '100%',
      height: 55,
      borderBottomWidth: 1,
      borderBottomColor: colors.palettes.gray1,
    },
    left: { width: '20%', height: 55, justifyContent: 'center', paddingLeft: 10 },
    middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    title: { fontFamily: typography.family.nunito.regular, fontSize: 18, color: colors.palettes.blue5 },
    right: { minWidth: '20%', height: 55, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 12 },
    fitted: { minWidth: 0, paddingHorizontal: 0 },
    action: { fontFamily: typography.family.nunito.bold, fontSize: 20, color: colors.palettes.blue3 },
  }) satisfies Record<string, ViewStyle & { fontFamily?: string; fontSize?: number; color?: string }>
