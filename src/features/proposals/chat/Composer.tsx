/*
 * Gives the user one bar to write a message, pick files and send. It keeps nothing itself: the
 * draft and both lists of files come in as props, and typing, picking and sending go out through
 * the callbacks. Picked files go straight to `sendFiles`; those that end up in `waiting` leave
 * with the next `sendMessage`. `isReady` closes the whole bar at once.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons'
import { TextInput, type TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { pickFiles, types } from '@/platform/filePicker'
import type { PickedFile } from '@/platform/uploads.shared'
import { Footer, GROWTH, SmallSpinner, theme, Touchable } from '@/ui'

type ComposerProps = {
  /** What stands in the input. */
  draft: string
  /** Nothing can be written or picked before. */
  isReady: boolean
  /** Files that go with the next message. */
  waiting: PickedFile[]
  uploading: PickedFile[]
  write: (text: string) => void
  sendMessage: () => unknown
  sendFiles: (files: PickedFile[]) => unknown
}

const { images, pdf, doc, docx, xls, xlsx, video } = types
/**
 * The kinds of file that the picker offers.
 */
const KINDS = [images, pdf, doc, docx, xls, xlsx, video]

export function Composer({ draft, isReady, waiting, uploading, write, sendMessage, sendFiles }: ComposerProps) {
  const t = useT()
  const { palettes, text } = theme.colors
  const isUploading = uploading.length > 0
  // Text can be sent even while files upload, but waiting files without text have to let the
  // upload finish. With an empty draft, one waiting file and one uploading, the button is off; a
  // single typed character turns it on.
  const canSend = isReady && (draft.length > 0 || (waiting.length > 0 && !isUploading))
  const placeholder = `${t('brv_label_write_message')}...`

  const attach = async () => {
    // An empty result, as when nothing was picked, ends here and leaves `sendFiles` uncalled.
    const files = await pickFiles(KINDS, true)
    if (files.length) await sendFiles(files)
  }

  // The return key has to ask `canSend` itself, since the field stays editable when there is
  // nothing to send, whereas the button is simply disabled. Picking is closed during an upload, so
  // a second batch can't start from here before the first is through.
  return (
    <Footer style={styles.bar}>
      <TextInput
        accessibilityLabel={t('brv_label_write_message')}
        maxFontSizeMultiplier={GROWTH.field}
        placeholder={placeholder}
        placeholderTextColor={text.light}
        value={draft}
        onChangeText={write}
        editable={isReady}
        returnKeyType="send"
        // The next message follows. Browsers know this name alone.
        blurOnSubmit={false}
        onSubmitEditing={() => (canSend ? void sendMessage() : undefined)}
        style={[styles.input, !isReady && styles.closed]}
      />
      <Touchable
        accessibilityLabel={t('brv_label_attachments')}
        disabled={!isReady || isUploading}
        hitSlop={4}
        onPress={attach}
        style={styles.button}
      >
        {isUploading ? (
          <SmallSpinner />
        ) : (
          <MaterialIcons name="attach-file" size={22} color={isReady ? text.default : palettes.gray2} />
        )}
      </Touchable>
      <Touchable
        accessibilityLabel={t('Send')}
        disabled={!canSend}
        hitSlop={4}
        onPress={sendMessage}
        style={[styles.button, { backgroundColor: canSend ? palettes.blue3 : palettes.gray2 }]}
      >
        <MaterialIcons name="send" size={20} color={palettes.white} />
      </Touchable>
    </Footer>
  )
}

const { colors, typography } = theme

/**
 * Field and buttons share a height of 40, which keeps them level in the bar.
 */
const styles = {
  bar: { gap: 4, paddingTop: 5, paddingHorizontal: 8 },
  input: {
    flex: 1,
    minWidth: 0,
    height: 40,
    paddingHorizontal: 8,
    color: colors.text.default,
    fontFamily: typography.family.nunito.regular,
    fontSize: typography.size.size5,
    // The whole bar is about this field.
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
  closed: { color: colors.text.light },
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 8 },
} satisfies Record<string, TextStyle>
