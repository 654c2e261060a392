import type { ComponentProps } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { helpers } from '@/api'
import type { HolidayAllocation } from '@/api/holidays'
import { useT } from '@/i18n'
import { ProgressRing, Text } from '@/ui'

type TextProps = ComponentProps<typeof Text>

type QuotaRingProps = {
  allocation: HolidayAllocation
  size: number
  thickness: number
  /** Of what stands in the ring. */
  textProps: Pick<TextProps, 'size' | 'color'>
  /** The sign for leave without a limit is larger. */
  infinitySize: TextProps['size']
  captionProps?: Pick<TextProps, 'weight' | 'numberOfLines'>
  style?: StyleProp<ViewStyle>
}

/** How much of one kind of leave is taken: "3/10" in a ring that is as full. */
export function QuotaRing(props: QuotaRingProps) {
  const { allocation, size, thickness, textProps, infinitySize, captionProps, style } = props
  const { holiday_type, color, quota, consumed, unlimited } = allocation
  const t = useT()
  const name = holiday_type && helpers.getLeaveTypeVerbiage(holiday_type, t)
  return (
    <View style={[styles.column, style]}>
      <ProgressRing
        accessibilityLabel={`${name}, ${consumed}/${unlimited ? '∞' : quota}`}
        // The ring itself is never less than empty or more than full.
        parts={[{ percent: quota ? (consumed / quota) * 100 : 0, color }]}
        size={size}
        thickness={thickness}
      >
        <View aria-hidden style={styles.amount}>
          <Text weight="bold" {...textProps} text={`${consumed}/`} />
          <Text
            weight="bold"
            {...textProps}
            {...(unlimited && { size: infinitySize })}
            text={unlimited ? '∞' : `${quota}`}
          />
        </View>
      </ProgressRing>
      <Text size="size6" color="default" align="center" {...captionProps} text={name} style={styles.caption} />
    </View>
  )
}

const styles = {
  column: { alignItems: 'center' },
  amount: { flexDirection: 'row', alignItems: 'center' },
  caption: { marginTop: 10 },
} as const
