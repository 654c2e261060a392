/*
 * Picks the source of a picture from the given address and from the address that last failed, and
 * hands it to `Picture` in a fixed frame. A failure reported by `onError` leads to the
 * placeholder.
 */
import { useState } from 'react'
import { ActivityIndicator, View, type ImageSourcePropType, type StyleProp, type ViewStyle } from 'react-native'
import { Picture } from './Picture'

const NO_PHOTO: ImageSourcePropType = require('@/assets/images/no-photo.png')

type AvatarProps = {
  avatarUrl?: string | null
  /** A circle up to a size of 100. */
  shape?: 'circle' | 'square'
  size?: number
  style?: StyleProp<ViewStyle>
  loading?: boolean
}

/** A user's picture, or a placeholder where there is none. */
export function Avatar({ avatarUrl, shape = 'circle', size = 44, style, loading = false }: AvatarProps) {
  // Holds the failed address rather than a flag, so another `avatarUrl` is tried at once without a
  // reset.
  const [brokenUrl, setBrokenUrl] = useState<string | null>(null)
  const source = avatarUrl && avatarUrl !== brokenUrl ? { uri: avatarUrl } : NO_PHOTO
  // Box and picture share this frame; `style` reaches the box alone.
  const frame = { width: size, height: size, borderRadius: shape === 'circle' ? 50 : 4 }
  return (
    <View style={[frame, styles.frame, style]}>
      {loading ? (
        <ActivityIndicator aria-hidden size="large" />
      ) : (
        <Picture source={source} onError={() => setBrokenUrl(avatarUrl ?? null)} style={frame} />
      )}
    </View>
  )
}

const styles = {
  frame: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    backgroundColor: 'rgba(0, 122, 255, 0.1)',
  },
} as const
