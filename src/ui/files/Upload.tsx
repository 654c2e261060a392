/*
 * Draws a form's files as rows with a button to pick more, and leaves the uploading to
 * `useUploads`. The rows start from `files` and then change by picks and removals, while finished
 * uploads reach the form through `handleCallback`. Opening and downloading go through
 * `useFileRows`, whose PDF sheet is drawn beside the rows. Without `isMultiple` the button is
 * there just while `rows` is empty, so a single file has to be removed before another can be
 * picked.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { CardFooter, CardItem, CardWrapper } from '../controls/Card'
import { LineIcon } from '../controls/LineIcon'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { FieldError } from '../inputs/FieldError'
import { useTheme } from '../theme/ThemeContext'
import { Attachment } from './Attachment'
import { PdfViewer } from './PdfViewer'
import { useFileRows, type FileId } from './useFileRows'
import { useUploads, type KnownFile, type UploadsOptions } from './useUploads'

type UploadProps = UploadsOptions & {
  /** What the record has already and can replace, but not be without: shown as long as nothing else is picked. */
  replaceable?: KnownFile
  isOpenable?: boolean
  showDownloadButton?: boolean
  /**
   * Colours the frame and the plus, and is shown below them. False and null are accepted so that a
   * caller can write `isMissing && text`.
   */
  error?: string | false | null
  /** Of the plus. */
  buttonSize?: number
  /** Of the frame, each row, the last row with the button, the button and its text. */
  attachmentWrapperStyle?: StyleProp<ViewStyle>
  cardItemWrapperStyle?: StyleProp<ViewStyle>
  containerStyle?: StyleProp<ViewStyle>
  addAttachmentBtnStyle?: StyleProp<ViewStyle>
  addAttachmentBtnTextStyle?: StyleProp<TextStyle>
}

/** A form's files: picked on the device, uploaded at once, handed to the form when they are stored. */
export function Upload(props: UploadProps) {
  const { files, replaceable, isMultiple = false, isOpenable = false, showDownloadButton = false, error } = props
  const { border } = useTheme().colors
  const { rows, pick, remove } = useUploads(props)
  const fileRows = useFileRows()
  // A picked file hides `replaceable` at once, even while it uploads. When that row is removed or
  // its upload fails, `rows` is empty again and `replaceable` is back.
  const shown = rows.length || !replaceable ? rows : [replaceable]

  // Looks the id up in the form's present `files`, not in the rows. A row whose id isn't there, or
  // whose file has no `image_url`, does nothing when pressed.
  const withFile = (id: FileId, action: typeof fileRows.open) => {
    const file = files?.find((known) => known.id === id)
    return file?.image_url && action({ id, url: file.image_url, name: file.name, title: file.name })
  }

  return (
    <View>
      <CardWrapper
        style={[{ marginBottom: 4, borderColor: error ? border.error : border.default }, props.attachmentWrapperStyle]}
      >
        {shown.map((row) => {
          // Not every kind of row declares the address fields. Spreading NO_ADDRESS first lets
          // them be read from any row, undefined where it has none. A row just picked has its
          // device address in `uri`; an uploaded file that the form hands in has the storage's in
          // `uri` and the device's in `localUri`.
          const { id, name, type, uri, localUri, image_url, loading = false } = { ...NO_ADDRESS, ...row }
          return (
            <CardItem
              key={id}
              isLastItem={!isMultiple && row !== replaceable}
              style={[styles.row, props.cardItemWrapperStyle]}
            >
              <Attachment
                name={name}
                fileType={type}
                photo={uri || localUri || image_url}
                image_url={localUri || image_url || uri}
                loading={loading || fileRows.opening.includes(id)}
                showCloseButton={row !== replaceable}
                showCloseButtonSize={24}
                onClose={() => remove(id)}
                isOpenable={isOpenable && !loading}
                onOpen={() => withFile(id, fileRows.open)}
                showDownloadButton={showDownloadButton && !loading}
                onDownload={() => withFile(id, fileRows.download)}
                downloadingFile={fileRows.downloading.includes(id)}
              />
            </CardItem>
          )
        })}
        {isMultiple || !rows.length ? <AttachmentCard {...props} onPress={pick} /> : null}
      </CardWrapper>
      <FieldError error={error} style={styles.error} />
      <PdfViewer {...fileRows.pdf} />
    </View>
  )
}

type Addresses = { uri?: string; localUri?: string; image_url?: string; loading?: boolean }
const NO_ADDRESS: Addresses = {}

type AttachmentCardProps = Pick<
  UploadProps,
  'buttonSize' | 'error' | 'containerStyle' | 'addAttachmentBtnStyle' | 'addAttachmentBtnTextStyle'
> & { onPress: () => Promise<void> }

/** The button that asks for files. */
function AttachmentCard({ buttonSize = 20, error, onPress, ...looks }: AttachmentCardProps) {
  const t = useT()
  const { colors } = useTheme()
  return (
    <CardFooter style={[styles.row, looks.containerStyle]}>
      <Touchable onPress={onPress} style={[styles.add, looks.addAttachmentBtnStyle]}>
        <LineIcon name="add" size={buttonSize} color={error ? colors.text.error : colors.palettes.blue3} />
        <Text text={t('brv_label_add_attachment')} style={[styles.addText, looks.addAttachmentBtnTextStyle]} />
      </Touchable>
    </CardFooter>
  )
}

const styles = {
  row: { paddingVertical: 10 },
  add: { minHeight: 30, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  addText: { marginLeft: 6, fontSize: 14 },
  error: { zIndex: 1, marginTop: 4 },
} satisfies Record<string, TextStyle>
