/*
 * Lays out one file as a row: a face with icon, name and date, then the buttons to remove and to
 * download. It keeps no state of its own. The caller says through the props what is loading, what
 * can be pressed and which buttons show, and gets the presses back through the callbacks.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { useTheme } from '../theme/ThemeContext'
import { DownloadButton } from './DownloadButton'
import { FileIcon } from './FileIcon'
import { getFileType } from './fileKinds'
import { SmallSpinner } from '../controls/SmallSpinner'

export type AttachmentProps = {
  name?: string | null
  /** MIME type or extension */
  fileType?: string | null
  /** Pictures show only when there is one: this says so. */
  photo?: string | null
  /** The picture's address. */
  image_url?: string | null
  /**
   * Shown as it comes, so the caller formats it.
   */
  date?: string | null
  /**
   * Puts a spinner in the icon's place; the face can still be pressed.
   */
  loading?: boolean
  /**
   * Without it the face is a plain view and onOpen is never called.
   */
  isOpenable?: boolean
  onOpen?: () => unknown
  showCloseButton?: boolean
  showCloseButtonSize?: number
  onClose?: () => void
  showDownloadButton?: boolean
  onDownload?: () => unknown
  /**
   * Shows the spinner even where showDownloadButton is false.
   */
  downloadingFile?: boolean
}

/** The row of a file. */
export function Attachment({
  name,
  fileType,
  photo,
  image_url,
  date,
  loading = false,
  isOpenable = false,
  onOpen,
  showCloseButton = true,
  showCloseButtonSize = 20,
  onClose,
  showDownloadButton = false,
  onDownload,
  downloadingFile = false,
}: AttachmentProps) {
  const t = useT()
  const { blue5 } = useTheme().colors.palettes
  // Stands in for a missing name in the labels of both buttons as well, so that screen readers can
  // tell which file they act on.
  const shownName = name ?? 'attachment'
  const kind = getFileType(fileType)
  // A plain view does nothing with the onPress it is given below. As the two are different
  // components, React mounts the face anew when isOpenable changes.
  const Face = isOpenable ? Touchable : View
  return (
    <View style={styles.row}>
      <Face onPress={onOpen} style={styles.face}>
        <View style={styles.icon}>
          {loading ? <SmallSpinner size={32} /> : null}
          {!loading && (kind !== 'image' || photo) ? <FileIcon kind={kind} url={image_url} /> : null}
        </View>
        <Text size="size5" weight="semibold" color="default" numberOfLines={3} text={shownName} style={styles.name} />
        {date ? <Text size="size7" weight="light" color="default" text={date} style={styles.date} /> : null}
      </Face>
      {showCloseButton ? (
        <Touchable accessibilityLabel={`${t('brv_label_remove')} ${shownName}`} onPress={onClose}>
          <Ionicons name="trash-outline" size={showCloseButtonSize} color={blue5} />
        </Touchable>
      ) : null}
      {showDownloadButton || downloadingFile ? (
        <DownloadButton name={shownName} isDownloading={downloadingFile} onPress={onDownload} />
      ) : null}
    </View>
  )
}

/**
 * The face takes all the width that the buttons leave, which keeps them at the row's end.
 */
const styles = {
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  face: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  // As wide as a picture, so that names stand in line.
  icon: { width: 45, alignItems: 'center' },
  // In the browser a long word would push the row apart.
  name: { flex: 1, minWidth: 0, paddingHorizontal: 8 },
  date: { marginLeft: 8 },
} satisfies Record<string, ViewStyle>
