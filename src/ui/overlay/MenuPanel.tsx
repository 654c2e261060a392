/*
 * Draws a menu next to a pressed view and reports what the user picks. The pressed view's frame,
 * the size of the overlay, the safe-area insets and an estimate of the rows' height together
 * decide the side, the greatest height and the corner from which it grows. That size starts as the
 * window's; once layout reports the real one, the state changes and the menu is placed anew.
 * Whether it is shown and which option is on stay with the parent.
 */
import { useRef, useState } from 'react'
import {
  Pressable,
  ScrollView,
  StyleSheet,
  useWindowDimensions,
  View,
  type LayoutChangeEvent,
  type PressableProps,
  type TextStyle,
} from 'react-native'
import { useSafeAreaInsets, type EdgeInsets } from 'react-native-safe-area-context'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { GROWTH } from '../controls/TextGrowth'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { arrowKeys } from './arrowKeys'
import { Panel } from './Panel'

export type MenuOption = {
  id: string | number
  title: string
  titleColor?: string
  /** "on" shows a check mark. */
  state?: 'on' | 'off' | 'mixed'
  /**
   * A hidden option gets no row at all, a disabled one keeps its row but is faint and can't be
   * pressed.
   */
  attributes?: { destructive?: boolean; disabled?: boolean; hidden?: boolean }
}

type Size = { width: number; height: number }
export type Frame = Size & { x: number; y: number }

type MenuPanelProps = {
  isShown: boolean
  /** Where in the overlay the pressed view is. */
  anchor: Frame
  title?: string
  options: MenuOption[]
  /**
   * A choice calls this alone and not `onClose` too, so closing the menu afterwards is up to the
   * parent.
   */
  onChoose: (option: MenuOption) => void
  onClose: () => void
}

export function MenuPanel({ isShown, anchor, title, options, onChoose, onClose }: MenuPanelProps) {
  const phone = useWindowDimensions()
  // Until the overlay has told its own size: on Android the window's may leave out the bars of the system.
  const [overlay, setOverlay] = useState<Size>(phone)
  const insets = useSafeAreaInsets()
  const themed = useThemedStyles(styles)
  // Filtered before anything is counted, so that hidden options add no height and the first row
  // drawn is the one without a rule.
  const visible = options.filter(({ attributes }) => !attributes?.hidden)
  // The title counts as a row: with three options at a font scale of 1 this is 4 × 47 = 188.
  const wanted = (visible.length + (title ? 1 : 0)) * rowHeight(phone.fontScale)
  const list = useRef<ScrollView>(null)
  /** A long menu opens at the current choice, with a few others above it. */
  const scrollTo = ({ nativeEvent }: LayoutChangeEvent) =>
    list.current?.scrollTo({ y: nativeEvent.layout.y - 120, animated: false })
  return (
    <View
      pointerEvents="box-none"
      onLayout={({ nativeEvent }) => setOverlay(nativeEvent.layout)}
      style={StyleSheet.absoluteFill}
    >
      <Panel
        {...arrowKeys}
        isShown={isShown}
        movement="grow"
        onGiveUp={onClose}
        role="menu"
        aria-label={title}
        aria-modal={undefined}
        style={[themed.menu, placeAt(anchor, overlay, insets, wanted)]}
      >
        {title ? <Text size="size7" weight="semibold" color="light2" text={title} style={themed.heading} /> : null}
        <ScrollView ref={list} bounces={false}>
          {visible.map((option, index) => (
            <MenuItem
              key={index}
              {...option}
              isFirst={index === 0}
              onPress={() => onChoose(option)}
              onLayout={option.state === 'on' ? scrollTo : undefined}
            />
          ))}
        </ScrollView>
      </Panel>
    </View>
  )
}

function MenuItem({
  title,
  titleColor,
  state,
  attributes,
  isFirst,
  onPress,
  onLayout,
}: MenuOption & { isFirst: boolean } & Pick<PressableProps, 'onPress' | 'onLayout'>) {
  const themed = useThemedStyles(styles)
  // Red wins over a `titleColor` of the option's own.
  const color = attributes?.destructive ? themed.destructive.color : titleColor
  return (
    <Pressable
      role="menuitem"
      accessibilityState={{ checked: state === 'on' || undefined }}
      disabled={attributes?.disabled}
      onPress={onPress}
      onLayout={onLayout}
      style={({ pressed }) => [themed.option, !isFirst && themed.rule, pressed && themed.pressed]}
    >
      <Text size="size5" style={[themed.title, { color }, attributes?.disabled && themed.disabled]}>
        {title}
      </Text>
      {state === 'on' ? <LineIcon name="check" size={18} color={themed.check.color} /> : null}
    </Pressable>
  )
}

const GAP = 6
const MARGIN = 12
/**
 * A scale below 1 counts as 1, which gives 25 + 22 = 47, and one beyond `GROWTH.text` adds nothing
 * more.
 */
const rowHeight = (fontScale: number) => 25 + 22 * Math.min(Math.max(fontScale, 1), GROWTH.text)
/** More than this may be scrolled to. */
const ENOUGH = 280

/**
 * Below the pressed view, or above it where there is more room; in line with its nearer side. A view so tall that it
 * leaves too little of both is covered in part.
 */
function placeAt(anchor: Frame, overlay: Size, insets: EdgeInsets, wanted: number) {
  // The lowest line the menu may reach, from the top of the overlay; `above` is the highest, from
  // its bottom. With a height of 844 and insets of 47 and 34 they are 798 and 785.
  const below = overlay.height - insets.bottom - MARGIN
  const above = overlay.height - insets.top - MARGIN
  const roomBelow = below - anchor.y - anchor.height - GAP
  const roomAbove = anchor.y - GAP - insets.top - MARGIN
  // Room of 280 below is enough, however much there is above. With those limits a view 40 high at
  // y 700 has 52 below and 635 above, so the menu goes above it; at y 100 it has 652 below and
  // goes there.
  const isBelow = roomBelow >= Math.min(roomAbove, ENOUGH)
  // Usually the free room, which a short menu needn't fill. A view 650 high at y 100 leaves only
  // 42 and 35, so a menu that wants 188 gets 188: its `top` is 798 - 188 = 610, over the view's
  // lower part.
  const maxHeight = Math.max(isBelow ? roomBelow : roomAbove, Math.min(wanted, ENOUGH))
  // The middle of the view decides. Only one side is set, so the menu's width follows its content
  // towards the other.
  const isRight = anchor.x + anchor.width / 2 > overlay.width / 2
  return {
    maxHeight,
    ...(isBelow ? { top: below - maxHeight } : { bottom: above - maxHeight }),
    ...(isRight
      ? { right: Math.max(overlay.width - anchor.x - anchor.width, MARGIN) }
      : { left: Math.max(anchor.x, MARGIN) }),
    transformOrigin: `${isRight ? 'right' : 'left'} ${isBelow ? 'top' : 'bottom'}`,
  }
}

const styles = ({ colors }: Theme) =>
  ({
    menu: {
      position: 'absolute',
      minWidth: 200,
      maxWidth: 300,
      overflow: 'hidden',
      borderRadius: 14,
      backgroundColor: colors.palettes.white,
      boxShadow: '0 10px 36px rgba(0,0,0,0.2), 0 0 1px rgba(0,0,0,0.3)',
    },
    heading: { paddingTop: 12, paddingHorizontal: 16 },
    option: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      minHeight: 46,
      paddingVertical: 10,
      paddingHorizontal: 16,
    },
    rule: { borderTopWidth: 1, borderTopColor: colors.border.default },
    pressed: { backgroundColor: colors.border.default },
    title: { flex: 1 },
    destructive: { color: colors.palettes.red4 },
    disabled: { opacity: 0.4 },
    check: { color: colors.palettes.blue3 },
  }) satisfies Record<string, TextStyle>
