// What managers write down about a talent.
import { useMutation } from '@tanstack/react-query'
import { change } from './client/answers'
import { useInfinite } from './client/factory'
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

export const usePostNote = () =>
  useMutation({
    mutationFn: ({ payload }: { payload: NoteForm }) => change('post', PATH, payload),
    ...makesStale(() => invalidate(PATH)),
  })

export const usePutNote = () =>
  useMutation({
    mutationFn: ({ id, payload }: { id: number; payload: NoteForm }) => change('put', `${PATH}/${id}`, payload),
    ...makesStale(() => invalidate(PATH)),
  })
