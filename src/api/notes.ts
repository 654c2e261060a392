// What managers write down about a talent.
import { change, readList } from './client/answers'
import { useInfinite } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { overLatest } from './client/overLatest'
import { useChange } from './client/useChange'
import { changeRecords, findRecord, showRecord } from './helpers/cache'

export type Note = {
  id: number
  comment: string
  /** The talent may read it. */
  is_viewable: boolean
  talent_id: number
  commented_by_id: number
  created_at: string
}

export type NoteForm = Omit<Note, 'id' | 'created_at'>

const PATH = 'user-comments'

/** The notes about a talent, newest first. */
export const useFetchNotes = ({ talent_id }: { talent_id: number }) =>
  useInfinite<Note>(PATH, {
    listKey: 'user_comments',
    queryParams: { sortBy: '-created_at', filter: { talent_id } },
  })

/**
 * Asks for the same order as the list above, because `findNote` needs the newest first.
 */
const readNotes = (talent_id: number) =>
  readList<Note>(PATH, 'user_comments', { sortBy: '-created_at', filter: { talent_id } })

type SavedNote = { user_comment?: Note }

/** The same words twice in a row are one note. */
async function findNote(form: NoteForm, isNew: (note: Note) => boolean): Promise<ApiResponse<SavedNote> | undefined> {
  const notes = await readNotes(form.talent_id)
  // The first hit is this author's newest note about the talent. If they wrote "Late" and then
  // "Ill", a search for "Late" meets "Ill" and finds nothing: an older note with the same words
  // does not count.
  const latest = notes.find((note) => note.commented_by_id === form.commented_by_id)
  const isSame = latest?.comment.trim() === form.comment.trim()
  // Shaped like the answer to a successful post, so the id sits where `correct` looks for it.
  return latest && isSame && isNew(latest) ? { status: 'success', data: { user_comment: latest } } : undefined
}

export const usePostNote = () =>
  useChange('add note', {
    mutationFn: ({ payload }: { payload: NoteForm }) => change<SavedNote>('post', PATH, payload),
    makesOld: [PATH],
    show: ({ payload }, { data }) => showRecord(PATH, data?.user_comment, { filter: { talent_id: payload.talent_id } }),
    makesRecord: () => true,
    find: ({ payload }, isNew) => findNote(payload, isNew),
    path: PATH,
    correct: ({ data }, { payload }) => change('put', `${PATH}/${data?.user_comment?.id}`, payload),
  })

type NoteChange = {
  id: number
  payload: NoteForm
  /** As its editor found it. */
  before?: Note
}

export const usePutNote = () =>
  useChange('edit note', {
    // Who edits one twice in a row has the second change laid over the first.
    scope: { id: 'edit note' },
    async mutationFn({ id, payload, before }: NoteChange) {
      // Gives undefined when the note is no longer among the talent's notes.
      const read = async () => (await readNotes(payload.talent_id)).find((note) => note.id === id)
      const known = () => findRecord<Note>(PATH, id)
      // The form goes in only as `after`; what is sent is the note that comes back from here, not
      // the form itself.
      const note = await overLatest<NoteForm>({ read, known, before, after: payload })
      return change<SavedNote>('put', `${PATH}/${id}`, note)
    },
    makesOld: [PATH],
    // The answer is spread last, so the server's fields win over the form's. Without a note in the
    // answer the spread adds nothing and the form's fields stand.
    show: ({ id, payload }, { data }) => changeRecords(PATH, [id], () => ({ ...payload, ...data?.user_comment })),
  })
