import { endpoints } from '../frame/endpoints'

export const notifications = endpoints({
  'GET notifications/count': () => ({ counter: 0 }),
})
