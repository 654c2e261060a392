// What managers write down about a talent.
import { change, readList } from './client/answers'
import { useInfinite } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { sendOnce } from './client/sendOnce'
import { useChange } from './client/useChange'
import { invalidate, makesStale } from './helpers/cache'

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

/** The same words twice in a row are one note. */
async function findNote({ talent_id, commented_by_id, comment }: NoteForm): Promise<ApiResponse | undefined> {
  const notes = await readList<Note>(PATH, 'user_comments', { sortBy: '-created_at', filter: { talent_id } })
  const latest = notes.find((note) => note.commented_by_id === commented_by_id)
  return latest?.comment.trim() === comment.trim() ? { status: 'success', data: { user_comment: latest } } : undefined
}

export const usePostNote = () =>
  useChange('add note', {
    makesRecord: () => true,
    mutationFn: ({ payload }: { payload: NoteForm }) =>
      sendOnce<ApiResponse>([PATH, payload], {
        send: () => change('post', PATH, payload),
        find: () => findNote(payload),
      }),
    ...makesStale(() => invalidate(PATH)),
  })

export const usePutNote = () =>
  useChange('edit note', {
    mutationFn: ({ id, payload }: { id: number; payload: NoteForm }) => change('put', `${PATH}/${id}`, payload),
    ...makesStale(() => invalidate(PATH)),
  })
