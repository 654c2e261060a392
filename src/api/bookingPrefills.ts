// Shortcuts of a department: what the booking form starts with for a service.
import type { BatchesSettings } from './bookingRequests'
import type { BookingAddress, NotificationType } from './bookings'
import { change, refusedBy, send } from './client/answers'
import { useAnswer, useInfinite, type AnswerOptions, type ListQueryOptions } from './client/factory'
import { stringifyParams, type QueryParams } from './client/params'
import { useChange } from './client/useChange'
import type { ConfirmationFill } from './confirmationFills'
import type { StoredFile } from './files'

/** A pool as the shortcut keeps it. */
export type PrefillPool = { pool_type_id?: number; talents?: number[]; suppliers?: number[] }

export type BookingPrefill = {
  id: number
  service_id: number
  department_id: number
  is_marketplace: 0 | 1
  /** The pools by id ("internal_pool", "custom_pool_5"), beside their order and the channels of confirmations. */
  pools_config: Pick<BatchesSettings, 'pools_config'> & {
    confirmation_setting: { is_enabled_email: boolean; is_enabled_push: boolean }
  } & { [pool: `${string}_pool` | `custom_pool_${string}`]: PrefillPool }
  answers?: { service_question_id: number; service_question_answer_id: number }[]
  files?: StoredFile[]
  confirmation_fill?: ConfirmationFill
  address?: BookingAddress
  notification_types?: NotificationType[]
}

const PATH = 'booking-prefills'
const RELATIONS = ['answers.serviceQuestion', 'confirmation_fill', 'address', 'notificationTypes', 'files']

type Prefills = { filter: { department_id: number | null; is_marketplace: BookingPrefill['is_marketplace'] } }

export const useFetchBookingPrefills = ({ filter }: Prefills, options?: ListQueryOptions<BookingPrefill>) =>
  useInfinite<BookingPrefill>(
    PATH,
    {
      listKey: 'booking_prefills',
      queryParams: {
        inclusions: RELATIONS,
        filter,
        showAll: true,
        extraParams: { 'field[booking_prefills]': 'service_id' },
      },
    },
    options,
  )

type OnePrefill = { id?: number | null; filters?: QueryParams }

/** Null when there is none of that id. */
export const useFetchBookingPrefillById = (
  { id, filters }: OnePrefill,
  options?: AnswerOptions<BookingPrefill | null>,
) =>
  useAnswer(
    PATH,
    [id, filters],
    async () => {
      const query = stringifyParams({ include: 'answers.serviceQuestion', ...filters })
      const { data } = await send<{ booking_prefills?: BookingPrefill[] } | undefined>(
        { url: `${PATH}/${id}?${query}` },
        (answer, httpStatus) => answer.status !== 'fail' && refusedBy.anySign(answer, httpStatus),
      )
      return data?.booking_prefills?.[0] ?? null
    },
    { enabled: Boolean(id), ...options },
  )

/** Files are named by the keys under which they were uploaded. */
export type NewBookingPrefill = Omit<BookingPrefill, 'id' | 'files'> & { files?: { key: string; name: string }[] }

const INCLUDE = `include=${RELATIONS.join(',')}`

/** Answers the stored shortcut, in `booking_prefill`. */
async function save(method: 'post' | 'put', path: string, payload: Partial<NewBookingPrefill>) {
  const url = `${path}?${INCLUDE}`
  const { data } = await change<{ booking_prefill: BookingPrefill }>(method, url, payload, refusedBy.anySign)
  return data
}

export const useSaveBookingPrefill = () =>
  useChange('add shortcut', {
    makesRecord: () => true,
    mutationFn: (prefill: NewBookingPrefill) => save('post', PATH, prefill),
    makesOld: [PATH],
  })

/** Fields that are left out stay as they are. */
export const useUpdateBookingPrefill = () =>
  useChange('edit shortcut', {
    mutationFn: ({ id, ...changes }: Partial<NewBookingPrefill> & { id: number }) =>
      save('put', `${PATH}/${id}`, changes),
    makesOld: [PATH],
  })
