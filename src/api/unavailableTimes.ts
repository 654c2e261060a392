// When a talent can't work, apart from leave.
import { change, readList, remove } from './client/answers'
import { useInfinite } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { overLatest } from './client/overLatest'
import { useChange } from './client/useChange'
import { changeRecords, findRecord, hideRecords, showRecord } from './helpers/cache'
import { format, isBefore, now } from './helpers/time'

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

/**
 * The server's path and also the name given to the cache helpers, so the list and the changes
 * below have to share it.
 */
const PATH = 'unavailable-times'

type TimesFilter = { talent_id?: number | null; /** 1: those that are over. */ historic: 0 | 1 }

export const useFetchUnavailableTimes = ({ filter }: { filter: TimesFilter }) =>
  useInfinite<UnavailableTime>(PATH, {
    listKey: 'unavailable_times',
    queryParams: { sortBy: '-created_at', filter },
  })

type TimeForm = Omit<UnavailableTime, 'id'>
type SavedTime = { unavailable_time?: UnavailableTime }

/** Each time stands in one of two lists. */
const historicOf = ({ unavailable_to_date: to }: TimeForm) => Number(isBefore(to, now()))

/**
 * Reads one of a talent's two lists: historic 1 for times that are over, 0 for the rest.
 */
const readTimes = (talent_id: number, historic: number) =>
  readList<UnavailableTime>(PATH, 'unavailable_times', { filter: { talent_id, historic } })

/** The server adds the seconds. */
async function findTime(
  form: TimeForm,
  isNew: (time: UnavailableTime) => boolean,
): Promise<ApiResponse<SavedTime> | undefined> {
  const { talent_id, unavailable_from_date: from, unavailable_to_date: to } = form
  const times = await readTimes(talent_id, historicOf(form))
  // A form holds "2026-01-05 08:00" and the record "2026-01-05 08:00:00", so only the start of the
  // text is compared. Department and description aren't looked at, so a match may differ in them.
  const unavailable_time = times.find(
    (time) => isNew(time) && time.unavailable_from_date.startsWith(from) && time.unavailable_to_date.startsWith(to),
  )
  // Shaped like the answer to the create request, so that both are read the same way; undefined
  // when no time matches.
  return unavailable_time && { status: 'success', data: { unavailable_time } }
}

export const useCreateUnavailableTime = () =>
  useChange('add unavailable time', {
    mutationFn: ({ payload }: { payload: TimeForm }) => change<SavedTime>('post', PATH, payload),
    makesOld: [PATH],
    // The form's own end date picks the list that gets the record, by the same rule with which
    // findTime searches.
    show: ({ payload }, { data }) =>
      showRecord(PATH, data?.unavailable_time, {
        filter: { talent_id: payload.talent_id, historic: historicOf(payload) },
      }),
    makesRecord: () => true,
    find: ({ payload }, isNew) => findTime(payload, isNew),
    path: PATH,
    // Puts the whole form on the record's id, which also sets the fields that findTime doesn't
    // compare.
    correct: ({ data }, { payload }) => change('put', `${PATH}/${data?.unavailable_time?.id}`, payload),
  })

type TimeChange = {
  id: number
  payload: TimeForm
  /** As its editor found it. */
  before?: UnavailableTime
}

const MINUTE = 'YYYY-MM-DD HH:mm'

/** As it is sent. The server may leave out what is empty. */
function formOf(saved: UnavailableTime | undefined): TimeForm | undefined {
  // An unknown record stays undefined instead of turning into a form of empty fields.
  if (!saved) return undefined
  // The id belongs in the request's path, not in the form. Both dates are cut to minutes, so
  // "08:00:00" becomes "08:00".
  const { id: _, unavailable_from_date: from, unavailable_to_date: to, ...time } = saved
  return {
    ...time,
    department_id: time.department_id ?? null,
    description: time.description ?? '',
    unavailable_from_date: format(from, MINUTE),
    unavailable_to_date: format(to, MINUTE),
  }
}

const SPAN = [['unavailable_from_date', 'unavailable_to_date']]

export const useUpdateUnavailableTime = () =>
  useChange('edit unavailable time', {
    // Who edits one twice in a row has the second change laid over the first.
    scope: { id: 'edit unavailable time' },
    async mutationFn({ id, payload, before }: TimeChange) {
      // Looks in the list where the time stood before the edit, since a new end date may belong to
      // the other one. Gives undefined without `before`, or when the id isn't in that list.
      const read = async () =>
        before && formOf((await readTimes(before.talent_id, historicOf(before))).find((time) => time.id === id))
      const known = () => formOf(findRecord(PATH, id))
      const time = await overLatest({ read, known, before: formOf(before), after: payload }, SPAN)
      return change<SavedTime>('put', `${PATH}/${id}`, time)
    },
    makesOld: [PATH],
    // The server's fields win over the form's; without a record in the answer the form alone is
    // shown.
    show: ({ id, payload }, { data }) => changeRecords(PATH, [id], () => ({ ...payload, ...data?.unavailable_time })),
  })

export const useDeleteUnavailableTime = () =>
  useChange('delete unavailable time', {
    mutationFn: (id: number) => remove(`${PATH}/${id}`),
    makesOld: [PATH],
    show: (id) => hideRecords(PATH, [id]),
  })
