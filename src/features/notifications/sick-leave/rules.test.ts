import type { Booking } from '@/api/bookings'
import type { Notification } from '@/api/notifications'
import { isReplaced } from './rules'

const news = { data: { talent_name: 'Anna' } } as Notification
const shift = (name?: string) => ({ talent_id: name ? 1 : null, talent: name ? { name } : null })

test.each([
  ['the sick talent still has it', [shift('Anna')], false],
  ['nobody has it', [shift()], false],
  ['a colleague has it', [shift('Ben')], true],
  ['a colleague has the other shift alone', [shift('Ben'), shift()], false],
  ['a colleague works beside the sick talent', [shift('Ben'), shift('Anna')], false],
])('%s: somebody else has taken over is %s', (_, timeslots, expected) => {
  expect(isReplaced({ timeslots } as unknown as Booking, news)).toBe(expected)
})
