/*
 * Holds the app's colours, fonts and text sizes as one constant object, along with the function
 * that fits design sizes to the device. The window is measured once, when the module loads; the
 * ratio comes from that, and the text sizes are worked out from the ratio straight away. Turning
 * the device or resizing the window later therefore changes none of them. The types at the end are
 * derived from the object, so a new colour or size becomes a permitted name by being added there.
 */
import { Dimensions } from 'react-native'

/**
 * Worked through for size 16: a shorter side of 320 gives the ratio 0.82 and 14.56 points; from
 * 468 upwards the ratio stays 1.2, which gives 17.6.
 */
const REFERENCE_WIDTH = 390
/**
 * Its shorter side counts, so it makes no difference which way the device is held at the start.
 */
const window = Dimensions.get('window')
// A tablet or a browser window shows more, not everything larger.
const ratio = Math.min(Math.max(Math.min(window.width, window.height) / REFERENCE_WIDTH, 0.8), 1.2)

/** Follows the device's size half way: equal to the design size on a phone 390 points wide. */
export const scaleToScreen = (size: number) => Math.round((size + (ratio - 1) * size * 0.5) * 100) / 100

/**
 * `as const` makes the names and colours literal types and everything read-only.
 */
export const theme = {
  colors: {
    palettes: {
      white: '#ffffff',
      blue1: '#E5F2FF',
      blue2: '#99CAFF',
      blue3: '#007AFF',
      blue4: '#005CE1',
      blue5: '#003166',
      blue6: '#001833',
      yellow1: '#FEF5ED',
      yellow2: '#FAD6B7',
      yellow3: '#F2994A',
      yellow4: '#D47B2C',
      yellow5: '#613D1E',
      yellow6: '#301F0F',
      yellow7: '#F8B704',
      red1: '#FBEEEE',
      red2: '#EFBCBC',
      red3: '#D85758',
      red4: '#C44344',
      red5: '#562323',
      red6: '#2B1112',
      red7: '#F4B3B3',
      gray1: '#E6E6E6',
      gray2: '#CCCCCC',
      gray3: '#A9A9A9',
      gray4: '#808080',
      gray5: '#666666',
      gray6: '#1A1A1A',
      gray7: '#F4FAF1',
      green1: '#E9F4EE',
      green2: '#A6D5BA',
      green3: '#219653',
      green4: '#037835',
      green5: '#0D3C21',
      green6: '#071E11',
      green7: '#26491A',
      darken2: '#0000004D',
      darken3: 'rgba(0, 0, 0, 0.5)',
      lighten2: '#FFFFFF4D',
      purple1: '#6B1B87',
      purple2: 'rgba(165, 84, 193, 0.07)',
    },
    text: {
      primary: '#007AFF',
      white: '#ffffff',
      light: '#989898',
      lighter: '#f1f1f1',
      default: '#4F4F4F',
      dark: '#1A1A1A',
      dark4: '#000000',
      error: '#D85758',
      light2: '#858585',
    },
    background: { default: '#FBFBFB', darkGray: '#E5E5E5', dark: '#EEEEEE' },
    border: { default: '#EEEEEE', error: '#D85758' },
  },
  typography: {
    family: {
      nunito: {
        light: 'Nunito-Light',
        regular: 'Nunito-Regular',
        semibold: 'Nunito-SemiBold',
        bold: 'Nunito-Bold',
        medium: 'Nunito-SemiBold',
      },
    },
    size: {
      size1: scaleToScreen(48),
      size2: scaleToScreen(34),
      size3: scaleToScreen(24),
      size4: scaleToScreen(20),
      size5: scaleToScreen(16),
      size6: scaleToScreen(14),
      size7: scaleToScreen(12),
      size8: scaleToScreen(10),
    },
  },
} as const

/**
 * Describes these exact values, so another theme with different colours wouldn't fit this type.
 */
export type Theme = typeof theme
/**
 * 'medium' and 'semibold' lead to the same font.
 */
export type FontWeight = keyof Theme['typography']['family']['nunito']
/**
 * Counts downwards: `size1` is the largest, `size8` the smallest.
 */
export type FontSize = keyof Theme['typography']['size']
/** A name of the palettes or of the text colours. */
export type ColorName = keyof Theme['colors']['palettes'] | keyof Theme['colors']['text']
