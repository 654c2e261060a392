// When a talent can't work, apart from leave.
import { useMutation } from '@tanstack/react-query'
import { change } from './client/answers'
import { useInfinite } from './client/factory'
import { invalidate, makesStale } from './helpers/cache'

export type UnavailableTime = {
  id: number
  talent_id: number
  department_id: number | null
  description: string
  /** What the time is blocked for. */
  unavailable_for: string
  unavailable_from_date: string
  unavailable_to_date: string
}

const PATH = 'unavailable-times'

type TimesFilter = { talent_id?: number | null; /** 1: those that are over. */ historic: 0 | 1 }

export const useFetchUnavailableTimes = ({ filter }: { filter: TimesFilter }) =>
  useInfinite<UnavailableTime>(PATH, {
    listKey: 'unavailable_times',
    queryParams: { sortBy: '-created_at', filter },
  })

type TimeForm = Omit<UnavailableTime, 'id'>
const timesStale = makesStale(() => invalidate(PATH))

export const useCreateUnavailableTime = () =>
  useMutation({ mutationFn: ({ payload }: { payload: TimeForm }) => change('post', PATH, payload), ...timesStale })

export const useUpdateUnavailableTime = () =>
  useMutation({
    mutationFn: ({ id, payload }: { id: number; payload: TimeForm }) => change('put', `${PATH}/${id}`, payload),
    ...timesStale,
  })

export const useDeleteUnavailableTime = () =>
  useMutation({ mutationFn: (id: number) => change('delete', `${PATH}/${id}`), ...timesStale })
