/*
 * Props shared by both `Picture` variants, so callers needn't know which runs.
 */
import type { ImageSourcePropType } from 'react-native'

export type PictureProps = {
  source: ImageSourcePropType
  onError?: () => void
  style: { width: number; height: number; borderRadius?: number }
}
