import type { PictureProps } from './Picture.shared'

/** The browser's own image. The framework's draws itself three times, which lists of people would feel. */
export const Picture = ({ source, onError, style }: PictureProps) => (
  <img alt="" src={(source as { uri: string }).uri} onError={onError} style={{ ...style, objectFit: 'cover' }} />
)
