/*
 * Offers a file's download as an icon whose spoken label names the file, and leaves the progress
 * to the caller.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { useT } from '@/i18n'
import { Touchable } from '../controls/Touchable'
import { useTheme } from '../theme/ThemeContext'
import { SmallSpinner } from '../controls/SmallSpinner'

type DownloadButtonProps = {
  /** Of the file. */
  name: string
  isDownloading: boolean
  onPress?: () => unknown
}

/**
 * Shared by icon and spinner, so the row keeps its layout when they change places.
 */
const SIZE = 24

/** A spinner stands in its place while the file comes. */
export function DownloadButton({ name, isDownloading, onPress }: DownloadButtonProps) {
  const t = useT()
  const { blue5 } = useTheme().colors.palettes
  // Comes after the hooks, which have to run in each render.
  if (isDownloading) return <SmallSpinner size={SIZE} />
  return (
    <Touchable accessibilityLabel={`${t('download')} ${name}`} onPress={onPress}>
      <Ionicons name="download-outline" size={SIZE} color={blue5} />
    </Touchable>
  )
}
