import { ScrollView, type ViewStyle } from 'react-native'
import type { PickedFile } from '@/platform/uploads.shared'
import { Attachment, globalStyles } from '@/ui'

type UnsentFilesProps = {
  /** They met no connection, and go with the next message. */
  waiting: PickedFile[]
  uploading: PickedFile[]
  onRemove: (file: PickedFile) => void
}

/** The files above the input. Those that are on their way can't be taken out any more. */
export function UnsentFiles({ waiting, uploading, onRemove }: UnsentFilesProps) {
  if (!waiting.length && !uploading.length) return null
  return (
    <ScrollView style={styles.files} contentContainerStyle={globalStyles.padding8}>
      {uploading.map(({ uri, name }) => (
        <Attachment key={uri} name={name} loading showCloseButton={false} />
      ))}
      {waiting.map((file) => (
        <Attachment key={file.uri} name={file.name} fileType={file.type} onClose={() => onRemove(file)} />
      ))}
    </ScrollView>
  )
}

const styles = {
  files: { ...globalStyles.borderTop1, flexGrow: 0, maxHeight: 150 },
} satisfies Record<string, ViewStyle>
