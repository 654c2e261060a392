/*
 * Lays out segments in a row, each as wide as its share, and puts a plate beneath the chosen one.
 * The caller holds the choice: a press only reports an index, and the plate moves once `selected`
 * changes. `placeOf` computes the plate's place from the same shares that the segments grow by, so
 * nothing has to be measured.
 */
import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { Moving } from '../motion/Moving'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { GROWTH, TextGrowth } from './TextGrowth'
import { Touchable } from './Touchable'

type Segment = {
  key: string | number
  content: ReactNode
  /** Of the track's width, measured against the others. */
  share?: number
  style?: StyleProp<ViewStyle>
}

export type SegmentsProps = {
  /**
   * An empty list, or a `selected` outside it such as -1, simply shows no plate.
   */
  segments: Segment[]
  /** Index of the chosen one. */
  selected: number
  /**
   * Also called when the chosen segment is pressed again.
   */
  onSelect: (index: number) => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  /**
   * Comes after the `flexGrow` of the share. A width or `flexGrow` set here would resize the
   * segments but not the plate, which knows only the shares.
   */
  segmentStyle?: StyleProp<ViewStyle>
  /** Of the white plate under the chosen one. */
  plateStyle?: StyleProp<ViewStyle>
}

/** A track of choices side by side. A white plate lies under the chosen one and slides when the choice changes. */
export function Segments(props: SegmentsProps) {
  const { segments, selected, onSelect, disabled, style, segmentStyle, plateStyle } = props
  const themed = useThemedStyles(styles)
  return (
    <View role="tablist" style={[themed.track, style]}>
      <View style={themed.row}>
        {segments[selected] ? <Moving style={[themed.plate, plateStyle, placeOf(segments, selected)]} /> : null}
        {segments.map(({ key, content, share = 1, style: ownStyle }, index) => (
          <Touchable
            key={key}
            role="tab"
            aria-selected={index === selected}
            disabled={disabled}
            hitSlop={BESIDE}
            onPress={() => onSelect(index)}
            style={[themed.segment, { flexGrow: share }, segmentStyle, ownStyle]}
          >
            <TextGrowth value={GROWTH.narrow}>{content}</TextGrowth>
          </Touchable>
        ))}
      </View>
    </View>
  )
}

// Left and right of a segment lie its neighbours.
const BESIDE = { top: 8, bottom: 8 }

/**
 * Width is a percentage of the row, but a percentage in `translateX` counts from the plate's own
 * width, hence the division by `own`. With shares 1, 1 and 2 and the last one chosen, the plate is
 * 2 / 4 = 50% wide and moves by 2 / 2 = 100% of itself, which is half the row. The chosen share
 * must not be 0.
 */
function placeOf(segments: Segment[], selected: number): ViewStyle {
  const shares = segments.map(({ share = 1 }) => share)
  const sum = (some: number[]) => some.reduce((total, share) => total + share, 0)
  const own = shares[selected] ?? 1
  return {
    width: `${(own / sum(shares)) * 100}%`,
    transform: [{ translateX: `${(sum(shares.slice(0, selected)) / own) * 100}%` }],
  }
}

const styles = ({ colors }: Theme) =>
  ({
    track: { borderRadius: 8, backgroundColor: 'rgba(118, 118, 128, 0.12)' },
    row: { flexDirection: 'row' },
    plate: {
      position: 'absolute',
      top: 0,
      bottom: 0,
      left: 0,
      borderRadius: 7,
      backgroundColor: colors.palettes.white,
      boxShadow: '0 1px 4px rgba(0,0,0,0.14)',
    },
    segment: { flexBasis: 0, flexShrink: 1, minWidth: 0, alignItems: 'center', justifyContent: 'center' },
  }) satisfies Record<string, ViewStyle>
