import { createContext, use, useLayoutEffect, type ReactNode, type Ref } from 'react'
import { View, type ScrollView, type StyleProp, type ViewStyle } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { KeyboardStickyView } from '@/platform/keyboard'
import { useFooterPlace } from '../controls/Footer'
import { SmallSpinner } from '../controls/SmallSpinner'
import { useRoomForBar } from '../hooks/useRoomForBar'
import { FormScroll } from '../inputs/FormScroll'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { SheetBottomBar, type SheetBottomBarProps } from './SheetBottomBar'
import { SheetHeader, type SheetHeaderProps } from './SheetHeader'

export type SheetContentProps = SheetHeaderProps &
  SheetBottomBarProps & {
    children?: ReactNode
    /** The body scrolls and keeps the focused field above the keyboard. */
    scrollable?: boolean
    /** For a body without controls: the keys scroll it all the same. */
    isTextAlone?: boolean
    /** A spinner stands in place of the body. */
    isLoadingChildren?: boolean
    showsVerticalScrollIndicator?: boolean
    childrenContainerStyle?: StyleProp<ViewStyle>
    childrenContentContainerStyle?: StyleProp<ViewStyle>
    /** Receives the body's scroll view, or its plain view. */
    scrollViewReference?: Ref<ScrollView>
    showSheetHeader?: boolean
    renderSheetHeader?: ReactNode
    showBottomButton?: boolean
    /** A `Footer`, or what draws one, in place of the usual button. */
    renderBottomButton?: ReactNode
  }

type Validator = SheetContentProps['validator']

/** What the sheet was told, for its content. */
export const SheetSettings = createContext<
  SheetContentProps & {
    /** Closes it for the user, who is asked first where a form would be lost. */
    leave: () => unknown
    innerValidatorRef?: { current: Validator }
  }
>({ close: () => {}, leave: () => {} })

/**
 * What a sheet holds, top to bottom: header, body, bottom bar. What it isn't told it takes from the sheet around it. A
 * `validator` given here is asked in place of the sheet's own.
 */
export function SheetContent(given: Partial<SheetContentProps>) {
  const { innerValidatorRef, leave, ...settings } = use(SheetSettings)
  const props = { ...settings, ...given }
  const { validator } = given
  useLayoutEffect(() => {
    if (innerValidatorRef) innerValidatorRef.current = validator
  }, [innerValidatorRef, validator])
  const { setIsTaken, insets, Place } = useFooterPlace()
  const hasRoom = useRoomForBar()
  const { showSheetHeader = true, renderSheetHeader, showBottomButton = false, renderBottomButton } = props
  return (
    <>
      {showSheetHeader ? (renderSheetHeader ?? <SheetHeader {...props} close={leave} />) : null}
      <SafeAreaInsetsContext value={insets}>
        <Body {...props} />
      </SafeAreaInsetsContext>
      {showBottomButton ? (
        // The panel of a sheet that doesn't scroll rises above the keyboard as a whole.
        <KeyboardStickyView enabled={Boolean(settings.scrollable) && hasRoom}>
          <Place value={setIsTaken}>{renderBottomButton ?? <SheetBottomBar {...props} />}</Place>
        </KeyboardStickyView>
      ) : null}
    </>
  )
}

function Body({
  children,
  scrollable = false,
  isTextAlone = false,
  isLoadingChildren = false,
  showsVerticalScrollIndicator = true,
  childrenContainerStyle,
  childrenContentContainerStyle,
  scrollViewReference,
}: SheetContentProps) {
  const themed = useThemedStyles(styles)

  if (isLoadingChildren) {
    return (
      <View style={themed.loading}>
        <SmallSpinner />
      </View>
    )
  }

  if (!scrollable) {
    return (
      <View ref={scrollViewReference as Ref<View>} style={[themed.body, themed.plain, childrenContainerStyle]}>
        <View style={[themed.section, themed.filling, childrenContentContainerStyle]}>{children}</View>
      </View>
    )
  }

  return (
    <FormScroll
      ref={scrollViewReference}
      tabIndex={isTextAlone ? 0 : undefined}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      style={[themed.body, childrenContainerStyle]}
      contentContainerStyle={themed.scrolled}
    >
      <View style={[themed.section, themed.growing, childrenContentContainerStyle]}>{children}</View>
    </FormScroll>
  )
}

const styles = ({ colors }: Theme) =>
  ({
    loading: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    body: { flex: 1, width: '100%', paddingTop: 10, backgroundColor: colors.background.default },
    plain: { alignItems: 'center', justifyContent: 'flex-start' },
    scrolled: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-start' },
    section: { width: '93.2%', backgroundColor: colors.background.default },
    filling: { flex: 1 },
    growing: { flexGrow: 1 },
  }) satisfies Record<string, ViewStyle>
