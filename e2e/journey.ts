import { expect, test } from '@playwright/test'
import type { ServiceOptions } from '../service/service'
import { openPhone, type Phone } from './phone'

/** Something that people do with the app, from opening it to what they see in the end. */
export const journey = test.extend<{ phone: Phone; service: ServiceOptions }>({
  /** Another service than usual, for all journeys of a file: `journey.use({ service: { shell: true } })`. */
  service: [{}, { option: true }],

  phone: async ({ browser, service }, provide) => {
    const phone = await openPhone(browser, { service })
    await provide(phone)
    expect(phone.unexpectedErrors(), 'Errors in the console').toEqual([])
    await phone.close()
  },
})
