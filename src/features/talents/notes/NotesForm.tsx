/*
 * Writes a new note about a talent or edits one, in the same sheet. Whether a note was handed in
 * decides both: it fills the fields at the start and turns the request from a post into a put.
 * Save validates the comment, sends, and closes the sheet on success only, so after a failure the
 * text is still there.
 */
import type { ViewStyle } from 'react-native'
import { helpers, mutations, useUserSettingsContext, validators } from '@/api'
import { useFormState } from '@/api/helpers/filledIn'
import type { Note } from '@/api/notes'
import { useT } from '@/i18n'
import {
  Card,
  Checkbox,
  FloatingTextInput,
  SheetContent,
  SheetModal,
  SmallSpinner,
  useValidate,
  type SheetModalProps,
} from '@/ui'

type NotesFormProps = Pick<SheetModalProps, 'reference'> & {
  talentId: number
  /** The note to edit; without one, a new one is written. */
  selectedNote?: Note
}

/**
 * All props but the reference go on to Form, together with the sheet's own close.
 */
export function NotesForm({ reference, ...form }: NotesFormProps) {
  const t = useT()
  return (
    <SheetModal
      reference={reference}
      sheetHeight="75%"
      headerTitle={t('brv_label_comment')}
      scrollable
      render={(close) => <Form {...form} close={close} />}
    />
  )
}

type FormProps = Omit<NotesFormProps, 'reference'> & { close: () => void }

function Form({ talentId, selectedNote, close }: FormProps) {
  const t = useT()
  // The value is used as the id itself, not called; 0 stands in while there is no active user.
  const { getActiveUserID: commented_by_id = 0 } = useUserSettingsContext()
  const { errors, correcting, validateSubmit } = useValidate(validators.notes.form)
  const [comment, setComment] = useFormState(selectedNote?.comment ?? '')
  // Visible by default for a new note. ?? matters here: with || a note saved as not visible would
  // open as visible.
  const [is_viewable, setIsViewable] = useFormState(selectedNote?.is_viewable ?? true)
  // Both hooks run on each render, whichever is used, since hooks may not be called conditionally.
  const post = mutations.notes.usePostNote()
  const put = mutations.notes.usePutNote()

  const send = () => {
    // Used for both requests, so an edit also sends the current user as commented_by_id.
    const payload = { is_viewable, comment, talent_id: talentId, commented_by_id }
    const outcome = (action: string) => ({
      successTitle: `Successfully ${action}ed new note.`,
      errorTitle: `Failed to ${action} note.`,
      onSuccess: close,
    })
    // An edit sends the id and, as before, the note as it was when opened. The action word builds
    // the messages: 'add' gives "Successfully added new note."
    return selectedNote
      ? helpers.submit(put, { id: selectedNote.id, payload, before: selectedNote }, outcome('edit'))
      : helpers.submit(post, { payload }, outcome('add'))
  }

  return (
    <SheetContent
      headerRightTitle={t('brv_label_save')}
      headerRightIcon={post.isPending || put.isPending ? <SmallSpinner /> : undefined}
      onHeaderRightPress={() => validateSubmit({ comment }, send)}
      childrenContentContainerStyle={styles.content}
    >
      <FloatingTextInput
        multiline
        label={t('brv_label_any_other_comment')}
        value={comment}
        error={errors.comment}
        onChangeText={correcting(setComment, 'comment')}
        inputContainerStyle={styles.comment}
      />
      <Card.CardWrapper>
        <Card.CardItem isLastItem>
          <Checkbox label={t('brv_label_visible_for_talent')} value={is_viewable} onValueChange={setIsViewable} />
        </Card.CardItem>
      </Card.CardWrapper>
    </SheetContent>
  )
}

/**
 * The comment field has a fixed height of 300, so a long text does not push the checkbox down.
 */
const styles = {
  content: { gap: 8, paddingTop: 8, paddingBottom: 24 },
  comment: { height: 300 },
} satisfies Record<string, ViewStyle>
