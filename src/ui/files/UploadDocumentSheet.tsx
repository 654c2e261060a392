/*
 * Shows a sheet with a form that makes a document or edits the given one. `useDocumentForm` holds
 * the values and saves them; the components here draw its state and pass changes back. The file
 * goes to the storage as soon as it is picked, but is tied to the document when the form is saved.
 * The outer sheet remembers whether a save was sent and reports it on closing.
 */
import { useRef, useState } from 'react'
import { View, type TextStyle } from 'react-native'
import { format, now, type Time } from '@/api/helpers/time'
import { sentenceCase, useT } from '@/i18n'
import { types } from '@/platform/filePicker'
import { DatePicker } from '../calendars/DatePicker'
import { Checkbox } from '../controls/Checkbox'
import { Text } from '../controls/Text'
import { Input } from '../inputs/Input'
import { SheetContent } from '../sheets/SheetContent'
import { SheetModal, type SheetHolder, type SheetModalProps } from '../sheets/SheetModal'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Upload } from './Upload'
import { useDocumentForm, type DocumentFormOptions, type DocumentOwner } from './useDocumentForm'

type UploadDocumentSheetProps = DocumentOwner & {
  reference?: SheetHolder
  /** Laid over the sheet's own settings. */
  sheetProps?: Omit<SheetModalProps, 'onBottomButtonPress' | 'loading'>
  /** Stands below the form. */
  hintText?: string | null
  /** Gets whether a save was sent since the sheet exists: the documents may have changed. */
  onSheetClose?: (isSent: boolean) => void
}

const { images, pdf, doc, xls, xlsx, docx, video } = types
const FILE_TYPES = [images, pdf, doc, xls, xlsx, docx, video]

/** Asks for a document: its file, title, expiry, and who may see it. */
export function UploadDocumentSheet(props: UploadDocumentSheetProps) {
  // `owner` keeps what tells which document and record are meant, and goes to the form untouched.
  // `render` stands after the spread of `sheetProps`, so those can change the sheet's looks but
  // not replace the form.
  const { reference, sheetProps, hintText, onSheetClose, ...owner } = props
  const t = useT()
  // A ref, so that closing reads the value of that moment and setting it draws nothing anew.
  const isSent = useRef(false)
  return (
    <SheetModal
      reference={reference}
      headerTitle={t('brv_label_documents')}
      showBottomButton
      bottomButtonTitle={t('brv_label_save_changes')}
      onClose={() => onSheetClose?.(isSent.current)}
      scrollable
      {...sheetProps}
      render={(close) => (
        <DocumentForm {...owner} hintText={hintText} close={close} onSent={() => (isSent.current = true)} />
      )}
    />
  )
}

/**
 * The save button belongs to the sheet, but its handler and busy state come from here, where the
 * form's state lives. That is why `sheetProps` leaves both out.
 */
function DocumentForm({ hintText, ...props }: DocumentFormOptions & Pick<UploadDocumentSheetProps, 'hintText'>) {
  const t = useT()
  const { states, eventHandlers } = useDocumentForm(props)
  // `files` is the item's own file until the user picks or removes one. Removing sets an empty
  // list, not undefined: otherwise the item's file would come back. Saving with an empty list
  // sends nothing and sets `isFileMissing`, which the next pick or removal clears.
  const { document, files, isFileMissing, isBusy } = states
  const themed = useThemedStyles(styles, { isFileMissing })
  return (
    <SheetContent
      onBottomButtonPress={eventHandlers.save}
      loading={isBusy}
      childrenContentContainerStyle={themed.content}
    >
      <Input
        label={sentenceCase(t('brv_label_title'))}
        value={document.display_name}
        onChangeText={(display_name) => eventHandlers.change({ display_name })}
        autoCapitalize="sentences"
      />
      <Upload
        fileTypes={FILE_TYPES}
        entityId={props.entityId}
        autoUpload={false}
        buttonSize={12}
        error={isFileMissing && t('brv_label_upload_document_required')}
        files={files}
        handleCallback={eventHandlers.setFiles}
        handleImageRemove={() => eventHandlers.setFiles([])}
        onUploadStart={() => eventHandlers.setIsUploading(true)}
        onUploadEnd={() => eventHandlers.setIsUploading(false)}
        containerStyle={themed.addRow}
        cardItemWrapperStyle={themed.file}
        addAttachmentBtnStyle={themed.add}
        addAttachmentBtnTextStyle={themed.addText}
      />
      <Expiry date={document.expire_at} onChange={(expire_at) => eventHandlers.change({ expire_at })} />
      <Checkbox
        {...CHECKBOX}
        label={t('brv_label_never_expires')}
        value={!document.expire_at}
        onValueChange={(isEndless) => eventHandlers.change({ expire_at: isEndless ? null : now() })}
        labelStyle={themed.label}
      />
      <Checkbox
        {...CHECKBOX}
        label={t('brv_label_make_it_public')}
        value={document.is_viewable}
        onValueChange={(is_viewable) => eventHandlers.change({ is_viewable })}
        labelStyle={themed.label}
      />
      {hintText ? <Text size="size6" color="light2" weight="semibold" text={hintText} style={themed.hint} /> : null}
    </SheetContent>
  )
}

/** Without a date it shows the present one, and can't be changed. */
function Expiry({ date, onChange }: { date: Time; onChange: (date: Date) => void }) {
  const t = useT()
  // `now` is handed over uncalled, so it runs once, on mounting. The time shown for a document
  // without expiry thus stands still while other fields are edited. Unticking "never expires"
  // takes a fresh `now()`, which may be later than the time shown until then.
  const [openedAt] = useState(now)
  // The expiry is null for a document that never expires; the field is then dark as well as
  // disabled.
  const themed = useThemedStyles(styles, { isEnabled: Boolean(date) })
  return (
    // The picker fills its place, which the form leaves as high as the field.
    <View>
      <DatePicker disabled={!date} onChange={onChange} style={themed.date}>
        <Text size="size6" color="light2" text={sentenceCase(t('brv_label_expiry_date_time'))} />
        <Text size="size5" color="default" text={format(date ?? openedAt, 'MMM DD, YYYY @ HH:mm')} />
      </DatePicker>
    </View>
  )
}

const CHECKBOX = { size: 20, checkedIconProps: { size: 20 } }

/**
 * Each component passes the flag it knows and uses the styles that depend on it; the other flag
 * falls back to false.
 */
type Look = { isFileMissing?: boolean; isEnabled?: boolean }

const styles = ({ colors, typography }: Theme, { isFileMissing = false, isEnabled = false }: Look) =>
  ({
    content: { width: '100%', paddingHorizontal: 16, marginTop: 8, gap: 12 },
    addRow: { height: 40, paddingVertical: 4 },
    file: { paddingLeft: 4, paddingVertical: 8 },
    add: { justifyContent: 'flex-start', paddingLeft: 4 },
    addText: {
      marginLeft: 8,
      color: isFileMissing ? colors.text.error : colors.palettes.blue3,
      fontFamily: typography.family.nunito.semibold,
      fontSize: typography.size.size7,
    },
    date: {
      height: 55,
      justifyContent: 'center',
      paddingHorizontal: 12,
      backgroundColor: isEnabled ? colors.palettes.white : colors.background.dark,
      borderRadius: 7,
      borderBottomWidth: 1,
      borderBottomColor: colors.border.default,
    },
    label: { fontFamily: typography.family.nunito.semibold, fontSize: 14, color: colors.text.default },
    hint: { marginTop: 8 },
  }) satisfies Record<string, TextStyle>
