/*
 * Keeps the addresses of a department, through the shared resource frame. Rights hang on the
 * record's department: its readers see them, its managers change them.
 */
import { refuse } from '../frame/answers'
import { number, text } from '../frame/body'
import { same } from '../frame/lists'
import { resource } from '../frame/resource'
import { locationManager } from '../present/people'

export const locationManagers = resource({
  path: 'location-managers',
  name: 'location_manager',
  only: ['list', 'create', 'update', 'delete'],
  table: (db) => db.locationManagers,
  present: locationManager,
  fields: {
    department_id: number,
    address: text,
    location: text,
    postcode: text,
    town: text,
    additional_info: text,
    coordinates: text,
  },
  rest: () => ({}),
  reads: (call, { department_id }) => call.reads(department_id),
  writes: (call, { department_id }) => call.requireManager(department_id),
  // Empty text counts as missing. The remaining fields are not checked here, so an address may
  // lack a postcode or coordinates.
  check: ({ address, town }) => {
    if (!address || !town) throw refuse('request', 'Address and town are required.')
  },
  filters: same('department_id'),
  search: ({ location, address, town }) => [location, address, town],
  sort: '-created_at',
})
