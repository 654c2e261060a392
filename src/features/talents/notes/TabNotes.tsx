/*
 * Lists the notes on a talent and opens one form for both writing and editing. A press on a row
 * opens the sheet with that note, the round button opens it with none, and NotesForm reads
 * form.item to tell the two apart.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { queries } from '@/api'
import { splitDateAndTime } from '@/api/helpers/time'
import type { Note } from '@/api/notes'
import { FloatingCircleButton, globalStyles, QueryList, Text, theme, Touchable, useSheet } from '@/ui'
import { NotesForm } from './NotesForm'

/** The tab "Notes": what was written down about a talent. */
export function TabNotes({ id }: { id: number }) {
  const query = queries.notes.useFetchNotes({ talent_id: id })
  // The item may be undefined, which stands for a new note. The round button therefore calls
  // open() inside an arrow function: an argument passed by the button could otherwise be taken for
  // a note.
  const form = useSheet<Note | undefined>()
  return (
    <View style={globalStyles.flex1}>
      <QueryList
        query={query}
        data={query.data?.list}
        keyExtractor={(note) => String(note.id)}
        renderItem={({ item }) => <NoteRow note={item} onPress={form.open} />}
        contentContainerStyle={styles.list}
      />
      <FloatingCircleButton onPressEvent={() => form.open()} />
      <NotesForm reference={form.reference} talentId={id} selectedNote={form.item} />
    </View>
  )
}

/**
 * Hands the note itself to onPress, not the press event, so the list can pass form.open directly.
 */
function NoteRow({ note, onPress }: { note: Note; onPress: (note: Note) => void }) {
  // is_viewable chooses the word and the eye together. The icon is hidden from screen readers
  // because the word beside it already says the same.
  const { comment, is_viewable, created_at } = note
  return (
    <Touchable hitSlop={0} onPress={() => onPress(note)} style={styles.row}>
      <Text size="size6" color="default" text={comment} />
      <View style={styles.facts}>
        <Text
          size="size7"
          color="light2"
          text={`${splitDateAndTime(created_at).date} • ${is_viewable ? 'Public' : 'Private'}`}
        />
        <Ionicons
          aria-hidden
          name={is_viewable ? 'eye-outline' : 'eye-off-outline'}
          size={16}
          color={theme.colors.text.light2}
        />
      </View>
    </Touchable>
  )
}

const styles = {
  // The last row can be scrolled clear of the button.
  list: { paddingBottom: 96 },
  row: { ...globalStyles.borderBottom1, gap: 4, paddingVertical: 12, paddingHorizontal: 16 },
  facts: { ...globalStyles.rowAlignCenter, gap: 6 },
} satisfies Record<string, ViewStyle>
