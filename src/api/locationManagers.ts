// The places that a department has saved as addresses for its bookings.
import { keepPreviousData } from '@tanstack/react-query'
import { change, readList, refusedBy, remove } from './client/answers'
import { useInfinite, type ListQueryOptions } from './client/factory'
import type { ApiResponse } from './client/gateway'
import { overLatest } from './client/overLatest'
import { useUserSettingsContext } from './client/userSettings'
import { useChange } from './client/useChange'
import { changeRecords, findRecord, hideRecords, showRecord } from './helpers/cache'
import { internalPoolServiceQueries, type Service, type ServicesFilter } from './services'

export { internalPoolServiceQueries }

export type LocationManager = {
  id: number
  /** First address line. */
  address: string
  /** Second address line, or the place's name. */
  location: string | null
  postcode: string | null
  town: string
  additional_info: string | null
  /** "latitude,longitude" */
  coordinates: string | null
  department_id: number
}

export type NewLocation = Pick<LocationManager, 'address' | 'town'> &
  Partial<Omit<LocationManager, 'id' | 'department_id'>>

const PATH = 'location-managers'

type LocationsFilter = { keyword?: string; sortBy?: string; showAll?: boolean }

/** The active department's places, newest first. What was found stays until the next search has its answer. */
export function useFetchLocations({ keyword, sortBy = '-created_at', showAll }: LocationsFilter = {}) {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useInfinite<LocationManager>(
    PATH,
    {
      listKey: 'location_managers',
      queryParams: { search: keyword, sortBy, showAll, filter: { department_id } },
    },
    { placeholderData: keepPreviousData },
  )
}

/** The places of all departments that the user belongs to, in spite of the name. */
export const useFetchMunicipalities = () =>
  useInfinite<LocationManager>(PATH, {
    listKey: 'location_managers',
    queryParams: { sortBy: '-created_at', showAll: true },
  })

/** The services of the pool that the server takes for the user's, whichever department is active here. */
export const useFetchInternalPoolServicesList = (
  { keyword, all }: ServicesFilter = {},
  options?: ListQueryOptions<Service>,
) =>
  internalPoolServiceQueries.useInfinite<Service>(
    {
      listKey: 'services,department_talents',
      queryParams: { search: keyword, showAll: all, inclusions: ['service'], includeUserType: false },
    },
    options,
  )

type Location = { location_manager: LocationManager }
type WithLocation = ApiResponse<Location>

/** Without what the server adds, or leaves out where it is empty. */
const traitsOf = ({ address, location, postcode, town }: NewLocation) =>
  [address, location, postcode, town].map((text) => text?.trim() ?? '').join('|')

const readLocations = (department_id: number | null) =>
  readList<LocationManager>(PATH, 'location_managers', { filter: { department_id } })

async function findLocation(
  wanted: NewLocation,
  department_id: number | null,
  isNew: (location: LocationManager) => boolean,
): Promise<WithLocation | undefined> {
  const locations = await readLocations(department_id)
  const location_manager = locations.find((location) => isNew(location) && traitsOf(location) === traitsOf(wanted))
  return location_manager && { status: 'success', data: { location_manager } }
}

export function useAddNewLocation() {
  const { getActiveDeptID: department_id } = useUserSettingsContext()
  return useChange('add location', {
    mutationFn: (location: NewLocation): Promise<WithLocation> =>
      change('post', PATH, { ...location, department_id }, refusedBy.anySign),
    makesOld: [PATH],
    show: (_, { data }) => showRecord(PATH, data?.location_manager, { filter: { department_id } }),
    makesRecord: () => true,
    subject: (location) => [department_id, location],
    find: (location, isNew) => findLocation(location, department_id, isNew),
    path: PATH,
    correct: ({ data }, location) =>
      change('put', `${PATH}/${data?.location_manager.id}`, { ...location, department_id }),
  })
}

type LocationChange = LocationManager & {
  updated_at: string
  /** As its editor found it. */
  before?: LocationManager
}

/** Parts of one address. */
const ADDRESS = [['address', 'postcode', 'town', 'coordinates']]

export const useUpdateLocationWithId = () =>
  useChange('edit location', {
    // Who edits one twice in a row has the second change laid over the first.
    scope: { id: 'edit location' },
    async mutationFn({ before, ...after }: LocationChange) {
      const { id, department_id } = after
      const read = async () => (await readLocations(department_id)).find((location) => location.id === id)
      const known = () => findRecord<LocationManager>(PATH, id)
      const location = await overLatest<LocationManager>({ read, known, before, after }, ADDRESS)
      return change<Partial<Location>>('put', `${PATH}/${id}`, location, refusedBy.anySign)
    },
    makesOld: [PATH],
    show: ({ before: _, ...edited }, { data }) =>
      changeRecords(PATH, [edited.id], () => ({ ...edited, ...data?.location_manager })),
  })

export const useDeleteLocationWithId = () =>
  useChange('delete location', {
    mutationFn: (id: number) => remove(`${PATH}/${id}`, refusedBy.anySign),
    makesOld: [PATH],
    show: (id) => hideRecords(PATH, [id]),
  })
