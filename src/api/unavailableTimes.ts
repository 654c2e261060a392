// When a talent can't work, apart from leave.
import { change, readList } from './client/answers'
import { useInfinite } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { sendOnce } from './client/sendOnce'
import { useChange } from './client/useChange'
import { invalidate, makesStale } from './helpers/cache'
import { isBefore, now } from './helpers/time'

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

/** The server adds the seconds. */
async function findTime(form: TimeForm): Promise<ApiResponse | undefined> {
  const { talent_id, unavailable_from_date: from, unavailable_to_date: to } = form
  const historic = Number(isBefore(to, now()))
  const times = await readList<UnavailableTime>(PATH, 'unavailable_times', { filter: { talent_id, historic } })
  const unavailable_time = times.find(
    (time) => time.unavailable_from_date.startsWith(from) && time.unavailable_to_date.startsWith(to),
  )
  return unavailable_time && { status: 'success', data: { unavailable_time } }
}

export const useCreateUnavailableTime = () =>
  useChange('add unavailable time', {
    makesRecord: () => true,
    mutationFn: ({ payload }: { payload: TimeForm }) =>
      sendOnce<ApiResponse>([PATH, payload], {
        send: () => change('post', PATH, payload),
        find: () => findTime(payload),
      }),
    ...timesStale,
  })

export const useUpdateUnavailableTime = () =>
  useChange('edit unavailable time', {
    mutationFn: ({ id, payload }: { id: number; payload: TimeForm }) => change('put', `${PATH}/${id}`, payload),
    ...timesStale,
  })

export const useDeleteUnavailableTime = () =>
  useChange('delete unavailable time', { mutationFn: (id: number) => change('delete', `${PATH}/${id}`), ...timesStale })
