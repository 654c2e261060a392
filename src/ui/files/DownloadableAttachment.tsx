/*
 * Lists saved files, each with a face that opens it and, where it has an address, a download
 * button. One useFileRows serves the whole list: it takes the presses, tells by id which files are
 * being opened or downloaded, and feeds the single PdfViewer at the end. Without files a message
 * takes the list's place.
 */
import { View, type ViewStyle } from 'react-native'
import type { StoredFile } from '@/api/files'
import { useT } from '@/i18n'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { DownloadButton } from './DownloadButton'
import { FileIcon } from './FileIcon'
import { fileName, getFileType } from './fileKinds'
import { PdfViewer } from './PdfViewer'
import { SmallSpinner } from '../controls/SmallSpinner'
import { useFileRows } from './useFileRows'

/**
 * Just the fields that are read here, so other records that have them fit as well.
 */
type Item = Pick<StoredFile, 'id' | 'display_name' | 'name' | 'type' | 'image_url'>

type DownloadableAttachmentProps = {
  items?: readonly Item[] | null
  /** Shown when there are none. */
  noAttachmentMessage?: string
}

/** Saved files to look at and to download. */
export function DownloadableAttachment({ items, noAttachmentMessage }: DownloadableAttachmentProps) {
  const t = useT()
  // Opening is exclusive: while any id is in rows.opening, the faces of all rows are disabled,
  // though only the row concerned shows the spinner. Downloads are looked up for each id and
  // disable no face.
  const rows = useFileRows()
  // Covers null, undefined and an empty list alike.
  if (!items?.length) return <Text {...NAME} text={noAttachmentMessage || t('brv_label_attachments')} />

  return (
    <View>
      {items.map((item, index) => {
        // The display name wins; the stored name fills in where that is missing or empty.
        const title = item.display_name || item.name
        // Carries both names: title is what the row shows, name is what fileName makes of the
        // item.
        const file = { id: item.id, url: item.image_url, name: fileName(item), title }
        return (
          <View key={item.id} style={[styles.row, index > 0 && styles.next]}>
            <Touchable
              disabled={!file.url || rows.opening.length > 0}
              onPress={() => rows.open(file)}
              style={styles.face}
            >
              {rows.opening.includes(item.id) ? (
                <SmallSpinner size={35} />
              ) : (
                <FileIcon kind={getFileType(item.type)} url={item.image_url} />
              )}
              <Text {...NAME} numberOfLines={1} ellipsizeMode="tail" text={title} style={styles.name} />
            </Touchable>
            {file.url ? (
              <DownloadButton
                name={title}
                isDownloading={rows.downloading.includes(item.id)}
                onPress={() => rows.download(file)}
              />
            ) : null}
          </View>
        )
      })}
      <PdfViewer {...rows.pdf} />
    </View>
  )
}

/**
 * Shared by the file names and the message for an empty list, so both look the same.
 */
const NAME = { size: 'size6', weight: 'semibold', color: 'default' } as const

const styles = {
  row: { flexDirection: 'row', alignItems: 'center' },
  next: { paddingTop: 4 },
  face: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, paddingHorizontal: 8 },
} satisfies Record<string, ViewStyle>
