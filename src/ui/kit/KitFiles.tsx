// Attachments, uploads and documents in their states, for the development page. Uploads need a signed-in user.
import Ionicons from '@expo/vector-icons/Ionicons'
import { useState } from 'react'
import { View } from 'react-native'
import { mutations, queries } from '@/api'
import type { StoredFile } from '@/api/files'
import { submit } from '@/api/helpers/response'
import { types } from '@/platform/filePicker'
import { Button } from '../controls/Button'
import { Attachment } from '../files/Attachment'
import { DownloadableAttachment } from '../files/DownloadableAttachment'
import { Upload } from '../files/Upload'
import { UploadDocumentSheet } from '../files/UploadDocumentSheet'
import type { UploadedFile } from '../files/useUploads'
import { useSheet } from '../sheets/useSheet'
import { Group } from './Group'

/**
 * Shows attachment rows with fixed props, an upload field whose files live in local state, and the
 * stored documents of one talent. The documents come from a query; pressing one opens a shared
 * sheet with it, and the sheet's item then decides between editing and creating. Deleting runs
 * through a mutation and may close that sheet.
 */
export function KitFiles() {
  return (
    <View style={{ padding: 16, gap: 28 }}>
      <Rows />
      <Uploads />
      <Documents />
    </View>
  )
}

/**
 * Each row fixes one combination of props. "Not a picture" pairs a spreadsheet type with picture
 * props, and its "data:," is a valid URL with no content, so nothing is fetched for it.
 */
const Rows = () => (
  <Group title="Rows">
    <Attachment name="Contract.pdf" fileType="application/pdf" showDownloadButton />
    <Attachment name="Plan of the third floor, east wing, as of March.docx" fileType="docx" date="01 Mar, 2024" />
    <Attachment name="Shifts.xls" fileType="spreadsheet" showCloseButton={false} showDownloadButton downloadingFile />
    <Attachment name="Without a picture" fileType="image/png" />
    <Attachment name="Not a picture" fileType="xlsx" photo="x" image_url="data:," loading={false} />
    <Attachment name="Being uploaded" loading />
  </Group>
)

function Uploads() {
  // Grows by appending what the upload reports and shrinks by id. Its length is the number in the
  // Send title.
  const [files, setFiles] = useState<UploadedFile[]>([])
  // True between the upload's start and end callbacks, which keeps Send loading meanwhile.
  const [isBusy, setIsBusy] = useState(false)
  return (
    <Group title="Uploads">
      <Upload
        fileTypes={[types.images, types.pdf, types.docx]}
        isMultiple
        isTemporary
        isOpenable
        showDownloadButton
        buttonSize={12}
        files={files}
        handleCallback={(added) => setFiles([...files, ...added])}
        handleImageRemove={(id) => setFiles(files.filter((file) => file.id !== id))}
        onUploadStart={() => setIsBusy(true)}
        onUploadEnd={() => setIsBusy(false)}
      />
      <Button title={`Send ${files.length}`} loading={isBusy} newDesignStytem />
      <Upload types={['images']} autoUpload={false} handleCallback={() => {}} error="Please add a picture" />
    </Group>
  )
}

/**
 * Used both to fetch the documents and as the sheet's entity, so the list and the sheet concern
 * the same talent.
 */
const TALENT = 102

function Documents() {
  const { data } = queries.users.useFetchTalent({ id: TALENT })
  // Falls back to an empty list until the query has data, so the mapping below needs no check.
  const documents = data?.user.files ?? []
  const deleteFile = mutations.files.useDeleteFile()
  // The item may be undefined: opening without an argument is how "New document" asks for an empty
  // sheet.
  const sheet = useSheet<StoredFile | undefined>()
  const edited = sheet.item
  // Asks what the sheet shows when the deletion succeeds, not when it was pressed. If document 5
  // is being deleted and 7 has been opened meanwhile, the ids differ and the sheet stays open.
  const remove = ({ id }: StoredFile) =>
    submit(deleteFile, id, { onSuccess: () => sheet.showing()?.id === id && sheet.close() })
  return (
    <Group title="Documents">
      <DownloadableAttachment items={documents} noAttachmentMessage="No documents" />
      {documents.map((document) => (
        <Button
          key={document.id}
          newDesignStytem
          type="outline"
          title={`Edit ${document.display_name}`}
          onPress={() => sheet.open(document)}
        />
      ))}
      <Button newDesignStytem title="New document" onPress={() => sheet.open()} />
      <UploadDocumentSheet
        reference={sheet.reference}
        item={edited}
        entityId={TALENT}
        sheetProps={
          edited
            ? {
                headerRightTitle: 'Delete',
                headerRightIcon: <Ionicons name="trash-outline" size={24} color="red" />,
                // The branch above has ruled out undefined, and as a constant the value keeps that
                // narrowing inside the callback.
                onHeaderRightPress: () => remove(edited),
              }
            : { headerRightIcon: <></> }
        }
        hintText={edited && `Posted ${edited.created_at}`}
      />
    </Group>
  )
}
