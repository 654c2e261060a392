import { mutations, useUserSettingsContext } from '@/api'
import { format, now } from '@/api/helpers/time'
import type { ForceAssignTalentSheetProps } from './ForceAssignTalentSheet'
import { useTalentSearch } from './useTalentSearch'

const asWireTime = (time: Parameters<typeof format>[0]) => format(time ?? now(), 'YYYY-MM-DD HH:mm:ss')

/** Searches for a booking that is still being filled in. */
export function useForceAssignTalentSheet({ booking }: ForceAssignTalentSheetProps) {
  const { service, start_date, end_date, questions } = booking ?? {}
  const { getActiveDeptID, getActiveUserID } = useUserSettingsContext()
  const { mutate, isPending, error } = mutations.bookings.useGetPossibleMatchingTalents()

  return useTalentSearch({
    subject: [service?.id, start_date, end_date].join(),
    isFetching: isPending,
    error,
    find({ sort, search }, onFound) {
      const payload = {
        department_id: getActiveDeptID,
        service_id: service?.id ?? null,
        start_date: asWireTime(start_date),
        end_date: asWireTime(end_date),
        customer_id: getActiveUserID,
        questions: questions ?? [],
        is_avatars: true as const,
        search,
      }
      mutate({ payload, sort, search }, { onSuccess: ({ data }) => onFound(data?.users ?? []) })
    },
  })
}
