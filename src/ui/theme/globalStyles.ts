// The layout words that kit and screens combine: [globalStyles.rowAlignCenter, globalStyles.paddingHorizontal16].
// Sizes keep the window of the moment when this is first loaded.
import { Dimensions, I18nManager, type TextStyle } from 'react-native'
import { scaleToScreen, theme } from './theme'

/**
 * Taken from the theme object itself, since hooks such as `useTheme` can't run while a module
 * loads. A provider with other values would leave these styles as they are.
 */
const { colors, typography } = theme
/**
 * Groups of colours, not styles: `border.default` is a colour string, and widths are set beside it
 * below.
 */
const { palettes, text, background, border } = colors
/**
 * Each weight is a font family of its own, so the entries below choose a weight by `fontFamily`
 * and set no `fontWeight`.
 */
const { regular, semibold } = typography.family.nunito
/**
 * Hides the browser's global `window` in this module. Only `windowHeight` and `windowWidth` read
 * it; the scaled sizes depend on the measure that the theme takes for itself.
 */
const window = Dimensions.get('window')

/** One entry for each number: family('gap', [4, 2], ..) has `gap4` and `gap2`. */
function family<Name extends string, Size extends number, Style>(
  name: Name,
  sizes: readonly Size[],
  styleOf: (size: number) => Style,
) {
  // `Object.fromEntries` forgets which keys it made, so the cast names them again: 'padding' with
  // 24 and 20 gives the type `padding24 | padding20`, and a size that isn't listed fails the type
  // check. The cast itself checks nothing, so the key built here and the one in the type have to
  // stay alike.
  return Object.fromEntries(sizes.map((size) => [name + size, styleOf(size)])) as Record<`${Name}${Size}`, Style>
}

/**
 * `as const` keeps the single numbers in the type. As plain `number[]` they would let a name like
 * `padding23` through the type check, and its style would be undefined. The number in a name is
 * the design size, not always the points drawn.
 */
const PADDINGS = [24, 20, 18, 16, 14, 12, 10, 8, 6, 4, 2, 0] as const
/**
 * Also serves as the list of border radii, so a size added here gets a `borderRadius` entry too.
 * `marginTop` puts four larger sizes in front of it.
 */
const MARGINS = [24, 22, 20, 18, 16, 14, 12, 10, 8, 6, 4, 2, 0] as const
/**
 * Shares of the parent, not points: `width50` is '50%'.
 */
const PERCENTAGES = [100, 90, 80, 70, 60, 50, 40, 30, 20, 10, 0] as const

/**
 * Paddings and margins follow the device, radii and gaps don't: where the screen ratio is at its
 * upper limit of 1.2, `padding16` is 17.6 points, and at the lower limit of 0.8 it is 14.4, while
 * `gap16` stays 16. `paddingBottom`, `paddingLeft` and `gap` have lists of their own, without 0.
 * Combined with `padding16`, `paddingTop8` wins for its edge in whatever order they stand, because
 * React Native prefers the more specific property.
 */
const families = {
  ...family('padding', PADDINGS, (size) => ({ padding: scaleToScreen(size) })),
  ...family('paddingHorizontal', PADDINGS, (size) => ({ paddingHorizontal: scaleToScreen(size) })),
  ...family('paddingVertical', PADDINGS, (size) => ({ paddingVertical: scaleToScreen(size) })),
  ...family('paddingTop', PADDINGS, (size) => ({ paddingTop: scaleToScreen(size) })),
  ...family('paddingRight', PADDINGS, (size) => ({ paddingRight: scaleToScreen(size) })),
  ...family('paddingBottom', [26, 24, 20, 18, 16, 14, 12, 10, 8, 6, 4, 2], (size) => ({
    paddingBottom: scaleToScreen(size),
  })),
  ...family('paddingLeft', [24, 20, 18, 16, 14, 12, 10, 8, 6, 4, 2], (size) => ({ paddingLeft: scaleToScreen(size) })),
  ...family('margin', MARGINS, (size) => ({ margin: scaleToScreen(size) })),
  ...family('marginHorizontal', MARGINS, (size) => ({ marginHorizontal: scaleToScreen(size) })),
  ...family('marginVertical', MARGINS, (size) => ({ marginVertical: scaleToScreen(size) })),
  ...family('marginTop', [32, 30, 28, 26, ...MARGINS], (size) => ({ marginTop: scaleToScreen(size) })),
  ...family('marginBottom', MARGINS, (size) => ({ marginBottom: scaleToScreen(size) })),
  ...family('marginLeft', MARGINS, (size) => ({ marginLeft: scaleToScreen(size) })),
  ...family('marginRight', MARGINS, (size) => ({ marginRight: scaleToScreen(size) })),
  ...family('borderRadius', MARGINS, (size) => ({ borderRadius: size })),
  ...family('gap', [24, 22, 20, 18, 16, 14, 12, 10, 8, 6, 4, 2], (size) => ({ gap: size })),
  ...family('width', PERCENTAGES, (size) => ({ width: `${size}%` as const })),
  ...family('height', PERCENTAGES, (size) => ({ height: `${size}%` as const })),
}

/**
 * Both an entry of its own and the base of `fieldBox` and, through `buttonFrame`, of the buttons
 * and `iconContainer`. A change here reaches all of them.
 */
const border1 = { borderWidth: 1, borderColor: border.default }
/**
 * Holds no height, because its users differ there: the buttons take a `minHeight` and grow with
 * their text, while `iconContainer` stays at 48.
 */
const buttonFrame = { ...border1, borderRadius: 8 }
/** Two lines of title fit in; those of enlarged texts make it higher. */
const button = { ...buttonFrame, minHeight: 48, paddingVertical: 1 }
/**
 * Shared by `buttonWrapper`, which may be lower than 110, and `fixedButtonWrapper`, which is 110
 * high whatever it holds. React Native counts padding and border into the height, so 110 - 16 - 40
 * - 1 leaves 53 points for the content, enough for one button of 48. `as const` keeps words like
 * 'flex-start' from widening to `string`, which the `satisfies` check on `singles` would refuse.
 */
const buttonBar = {
  width: '100%',
  padding: 16,
  paddingBottom: 40,
  alignItems: 'flex-start',
  justifyContent: 'flex-start',
  borderTopWidth: 1,
  borderColor: border.default,
  backgroundColor: palettes.white,
} as const

/**
 * Entries with no row of sizes. `satisfies` checks each against `TextStyle`, which includes the
 * view properties, yet keeps the exact names for those who use them. Some entries do only part of
 * the work: `error` sets just the border's colour and shows nothing without a width from another
 * style, and `borderTop0` takes one side off a style such as `border1`. `transform` mirrors what
 * it is put on where the layout runs from right to left, and otherwise leaves it as it is.
 */
const singles = {
  container: { flex: 1, backgroundColor: background.default },
  windowHeight: { height: window.height },
  windowWidth: { width: window.width },
  flex1: { flex: 1 },
  flex0: { flex: 0 },
  flexGrow1: { flexGrow: 1 },
  flexWrap: { flexWrap: 'wrap' },

  row: { flexDirection: 'row' },
  col: { flexDirection: 'column' },
  center: { alignItems: 'center', justifyContent: 'center' },
  rowCenter: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  rowSpaceBetween: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  rowJustifySpaceBetween: { flexDirection: 'row', justifyContent: 'space-between' },
  rowAlignCenter: { flexDirection: 'row', alignItems: 'center' },
  justifyCenter: { justifyContent: 'center' },
  justifyFlexStart: { justifyContent: 'flex-start' },
  justifyFlexEnd: { justifyContent: 'flex-end' },
  justifyBetween: { justifyContent: 'space-between' },
  alignCenter: { alignItems: 'center' },
  alignLeft: { alignItems: 'flex-start' },
  alignRight: { alignItems: 'flex-end' },
  alignSelfCenter: { alignSelf: 'center' },
  alignSelfStart: { alignSelf: 'flex-start' },
  alignSelfEnd: { alignSelf: 'flex-end' },
  alignItemStart: { alignSelf: 'flex-start' },

  absolute: { position: 'absolute' },
  relative: { position: 'relative' },
  top0: { top: 0 },
  bottom0: { bottom: 0 },
  left0: { left: 0 },
  right0: { right: 0 },
  marginTopAuto: { marginTop: 'auto' },
  marginLeftAuto: { marginLeft: 'auto' },
  marginRightAuto: { marginRight: 'auto' },
  transform: { transform: [{ scaleX: I18nManager.isRTL ? -1 : 1 }] },
  displayNone: { display: 'none' },
  displayFlex: { display: 'flex' },
  overflowHidden: { overflow: 'hidden' },
  backdrop: { position: 'absolute', zIndex: 1, width: '100%', height: '100%', backgroundColor: 'rgba(0,0,0,.4)' },
  itemSeperator: { width: '100%', height: 1, backgroundColor: border.default },
  tabsContainer: { minHeight: 32 },

  textCenter: { textAlign: 'center' },
  textRight: { textAlign: 'right' },
  textLeft: { textAlign: 'left' },
  textDecorationSolidUnderline: { textDecorationLine: 'underline', textDecorationStyle: 'solid' },

  bgWhite: { backgroundColor: palettes.white },
  bgColor: { backgroundColor: background.default },
  bgGrey: { backgroundColor: background.darkGray },
  bgDark: { backgroundColor: background.dark },
  bgDanger: { backgroundColor: palettes.red3 },
  bgSuccess: { backgroundColor: palettes.green3 },
  bgTransparent: { backgroundColor: 'transparent' },
  btnPrimaryColor: { backgroundColor: palettes.blue3 },
  btnSecondaryColor: { backgroundColor: palettes.white },

  colorBlack: { color: 'black' },
  colorWhite: { color: palettes.white },
  colorBlue: { color: palettes.blue3 },
  colorDefault: { color: text.default },
  colorDanger: { color: palettes.red3 },
  colorSuccess: { color: palettes.green3 },
  colorYellow: { color: palettes.yellow3 },
  colorLightGrey: { color: palettes.gray3 },
  /** The ground of screens, not the accent. */
  colorPrimary: { color: background.default },
  loaderColor: { color: palettes.blue3 },

  /** The frame of a field whose inside is the caller's own. */
  fieldBox: {
    ...border1,
    minHeight: 56,
    paddingHorizontal: 12,
    paddingVertical: 4,
    backgroundColor: palettes.white,
    borderRadius: 7,
  },
  button: { ...button, backgroundColor: palettes.blue3 },
  secondaryButton: { ...button, backgroundColor: palettes.white },
  buttonText: { fontFamily: regular, fontSize: typography.size.size5, textAlign: 'center' },
  bottomBtnStyle: { height: 48, padding: 0, backgroundColor: palettes.blue3 },
  bottomBtnTextStyle: { color: palettes.white, fontFamily: semibold, fontSize: 16 },
  iconContainer: {
    ...buttonFrame,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    backgroundColor: palettes.white,
  },
  bottomButtonsContainer: {
    flex: 1,
    flexDirection: 'row',
    maxHeight: scaleToScreen(104),
    padding: scaleToScreen(16),
    paddingBottom: scaleToScreen(40),
    borderTopWidth: 1,
    borderColor: border.default,
    backgroundColor: palettes.white,
  },
  buttonWrapper: { ...buttonBar, maxHeight: 110 },
  fixedButtonWrapper: { ...buttonBar, height: 110 },

  disabledInputField: { overflow: 'hidden', color: text.light2, backgroundColor: background.dark },
  error: { borderColor: text.error },
  errorTextStyle: { marginTop: 4, paddingHorizontal: 5, color: border.error },

  noBorder: { borderWidth: 0 },
  borderTop0: { borderTopWidth: 0 },
  borderBottom0: { borderBottomWidth: 0 },
  borderLeft0: { borderLeftWidth: 0 },
  borderRight0: { borderRightWidth: 0 },
  border1,
  border2: { borderWidth: 2, borderColor: border.default },
  borderTop1: { borderTopWidth: 1, borderColor: border.default },
  borderBottom1: { borderBottomWidth: 1, borderColor: border.default },
  borderLeft1: { borderLeftWidth: 1, borderColor: border.default },
  borderRight1: { borderRightWidth: 1, borderColor: border.default },
  borderDanger: { borderWidth: 2, borderColor: text.error },
  borderPrimary: { borderWidth: 2, borderColor: border.default },
} satisfies Record<string, TextStyle>

// Plain objects: as a style sheet they take ten times as long to start in the browser.
const globalStyles = { ...families, ...singles }

/**
 * These objects are shared by whoever imports them and aren't frozen, so a change to one would
 * show wherever it is used; combine them in an array instead, where the later entry wins for the
 * same property. In the merge above, an entry of `singles` would replace a generated one of the
 * same name; at present none share a name.
 */
export default globalStyles
