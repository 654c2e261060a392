// What the talent has done since the check-in, step by step. It is kept on the device, since not every server tells of
// breaks. Where it does, its word counts.
import { useQuery } from '@tanstack/react-query'
import { log } from '@/platform/log'
import { AsyncStorage, stored } from '@/platform/storage'
import { getAppMode, useAppMode, type AppMode } from './client/currentUser'
import { queryClient } from './client/queryClient'
import { MODE_TYPES } from './constants/modes'
import { format } from './helpers/time'

export type WorkEntry = {
  /** "HH:mm" */
  start: string
  /** Null while it lasts. */
  end: string | null
  type: 'work' | 'break'
  /** When it began or ended, whichever came last, in milliseconds. */
  lastModified: number
  /** The shift that it belongs to. One that ended elsewhere leaves its entries behind. */
  time_sheet_id?: number
}

/** A tap that the server has confirmed. */
export type Step = { at: Date; time_sheet_id?: number }

const begun = (type: WorkEntry['type'], { at, time_sheet_id }: Step): WorkEntry => ({
  start: format(at, 'HH:mm'),
  end: null,
  type,
  lastModified: at.getTime(),
  time_sheet_id,
})

const closed = (entries: WorkEntry[], type: WorkEntry['type'], { at }: Step) =>
  entries.map((entry) =>
    entry.type === type && !entry.end ? { ...entry, end: format(at, 'HH:mm'), lastModified: at.getTime() } : entry,
  )

/** What each step makes of the shift's entries. */
export const steps = {
  checkIn: (_: WorkEntry[], step: Step) => [begun('work', step)],
  startBreak: (entries: WorkEntry[], step: Step) => [...closed(entries, 'work', step), begun('break', step)],
  /** Work that this device saw nothing of isn't taken up again. */
  endBreak: (entries: WorkEntry[], step: Step) => [
    ...closed(entries, 'break', step),
    ...(entries.some(({ type }) => type === 'work') ? [begun('work', step)] : []),
  ],
  checkOut: (): WorkEntry[] => [],
}

/** A shift that is tried out in the sandbox has a log of its own. */
function workLog(mode: AppMode | undefined) {
  const key = mode === MODE_TYPES.SANDBOX ? 'checkinArray.sandbox' : 'checkinArray'
  return {
    key,
    query: {
      queryKey: [key],
      queryFn: async () => (await stored<WorkEntry[]>(key)) ?? [],
      staleTime: Infinity,
      gcTime: Infinity,
    },
  }
}

const entriesOf = (entries: WorkEntry[], id: number | undefined) =>
  entries.filter(({ time_sheet_id = id }) => time_sheet_id === id)

/** The entries of that shift, in their order. */
export function useWorkLog(time_sheet_id: number | undefined) {
  const { data = [] } = useQuery(workLog(useAppMode().data).query)
  return entriesOf(data, time_sheet_id)
}

/** Without it the shift goes on all the same: a failing store is no reason to trouble the talent. */
export async function logStep(name: keyof typeof steps, step: Step) {
  const { key, query } = workLog(getAppMode())
  try {
    const entries = entriesOf(await queryClient.ensureQueryData(query), step.time_sheet_id)
    const next = steps[name](entries, step)
    queryClient.setQueryData(query.queryKey, next)
    await (next.length ? AsyncStorage.set(key, next) : AsyncStorage.remove(key))
  } catch (error) {
    log.warn('The work log could not be kept', error)
  }
}
