/*
 * Draws one service as a radio button with its icon, or "N/A" where it has none, and its name
 * below. The tile holds no state: the caller says whether it is chosen or disabled and hears of a
 * press.
 */
import { Image, View, type ViewStyle } from 'react-native'
import type { Service } from '@/api/services'
import { useT } from '@/i18n'
import { GROWTH, LineIcon, Text, theme, Touchable, useLargeTexts } from '@/ui'

type ServiceTileProps = {
  service: Service
  isChosen: boolean
  /**
   * Stops presses. A chosen tile keeps its full opacity even then, so the choice can still be
   * read.
   */
  isDisabled?: boolean
  /** Its name, for screen readers. */
  checkmark?: string
  onPress: () => void
}

/** One of three services side by side. */
export function ServiceTile({ service, isChosen, isDisabled = false, checkmark, onPress }: ServiceTileProps) {
  const t = useT()
  const isLarge = useLargeTexts()
  // An empty translation falls through to the slug, so the tile has a name as long as there is a
  // slug.
  const name = t(service.name) || service.slug
  return (
    <Touchable
      accessibilityRole="radio"
      accessibilityLabel={checkmark ? `${name}, ${checkmark}` : undefined}
      aria-checked={isChosen}
      hitSlop={0}
      disabled={isDisabled}
      onPress={onPress}
      style={[styles.tile, isChosen && styles.chosen, isDisabled && !isChosen && styles.disabled]}
    >
      {checkmark ? (
        <View style={styles.mark}>
          <LineIcon name="check" size={14} stroke={3} color={palettes.white} />
        </View>
      ) : null}
      {service.icon_url ? (
        <Image source={{ uri: service.icon_url }} style={styles.icon} />
      ) : (
        <Text text="N/A" size="size6" color="light2" style={styles.noIcon} />
      )}
      <Text
        text={name}
        numberOfLines={isLarge ? 2 : 1}
        maxFontSizeMultiplier={GROWTH.narrow}
        size="size6"
        weight="semibold"
        color="default"
        align="center"
      />
    </Touchable>
  )
}

/**
 * Must stay above `styles`, which reads both as the module loads. The component above reads
 * `palettes` only when it is drawn.
 */
const { palettes, border } = theme.colors

/**
 * A tile takes 31% and twice 1.16% of margin, 33.32% in all, so three fill 99.96% of a row.
 * `noIcon` is as high as `icon`, which keeps the names level.
 */
const styles = {
  tile: {
    width: '31%',
    marginHorizontal: '1.16%',
    paddingVertical: 14,
    paddingHorizontal: 6,
    alignItems: 'center',
    gap: 8,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: border.default,
    backgroundColor: palettes.white,
  },
  chosen: { borderColor: palettes.blue3 },
  disabled: { opacity: 0.5 },
  mark: {
    position: 'absolute',
    top: 6,
    left: 6,
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: palettes.green3,
  },
  icon: { width: 40, height: 40 },
  noIcon: { height: 40, lineHeight: 40 },
} satisfies Record<string, ViewStyle & { lineHeight?: number }>
