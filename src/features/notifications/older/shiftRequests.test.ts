/*
 * Checks the title and the sentence that a reader gets for a request, and that the Swedish
 * dictionary has the words for them. `requestOf` builds a request from a few facts, so that a row
 * in the table names just what matters to it. The first test compares exact texts; the second goes
 * through combinations of states and collects the keys without a translation.
 */
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import { t } from '@/i18n'
import { se } from '@/i18n/se'
import { renderContent, renderTitle } from './shiftRequests'

/**
 * The reader's id decides which set of sentences applies: 1 matches the `requester_user` built
 * below, 2 does not.
 */
const REQUESTER = 1
const COLLEAGUE = 2
const [SWAP, TRANSFER] = [1, 2]

type Facts = { shift?: number; names?: string; offers?: string }

/** The letters in `names` are the colleagues; those in `offers` have offered a shift. */
function requestOf(request_type: number, status_id: number, { shift = 2, names = 'A', offers = '' }: Facts = {}) {
  // The object has only the fields that the texts are made from, hence the cast. Unless a row says
  // otherwise, the shift has state 2 (approved) and there is one colleague, A, without an offer.
  return {
    request_type,
    status_id,
    requester_user: { id: REQUESTER, name: 'R' },
    shift_manager: { status_id: shift },
    shift_change_request_users: [...names].map((name) => ({
      status_id: 6,
      adopter_user: { name },
      swappable_shift_manager: offers.includes(name) ? {} : null,
    })),
  } as ShiftChangeRequest
}

// The title follows the request alone, the sentence also the shift. So a transfer in state 2 whose
// shift has state 3 is titled as accepted, yet says that A rejected it. The last two rows have an
// unknown state and an unknown kind, which give empty texts.
test.each([
  [SWAP, 3, REQUESTER, { names: 'ABC' }, 'Swap request declined', 'A, B and 1 other declined your swap request'],
  [SWAP, 3, REQUESTER, { names: 'AB' }, 'Swap request declined', 'A,B declined your swap request'],
  [SWAP, 5, REQUESTER, { offers: 'A' }, 'Swap request rejected', 'A rejected your swap request'],
  [
    SWAP,
    6,
    REQUESTER,
    { names: 'AB', offers: 'B' },
    'Swap waiting for offer',
    'B offers shift swap against your swap request.',
  ],
  [
    SWAP,
    1,
    REQUESTER,
    { shift: 1, names: 'ABC' },
    'Swap shift offer',
    'You have sent a shift swap request offer to A,B,C',
  ],
  [
    SWAP,
    4,
    REQUESTER,
    { shift: 1 },
    'Swap shift request',
    'Swapping of shifts between you and A is now pending for approval',
  ],
  [SWAP, 1, COLLEAGUE, {}, 'Swap shift offer', 'R offers shift swap.'],
  [SWAP, 2, COLLEAGUE, {}, 'Swap shift accepted', ''],
  [TRANSFER, 1, COLLEAGUE, {}, 'Transfer shift offer', 'R offers shift transfer.'],
  [
    TRANSFER,
    3,
    COLLEAGUE,
    { names: 'ABC' },
    'Transfer request declined',
    "A, B and 1 other declined R's transfer request",
  ],
  [TRANSFER, 2, COLLEAGUE, { shift: 3 }, 'Transfer shift accepted', "A rejected R's transfer request"],
  [TRANSFER, 7, REQUESTER, {}, '', ''],
  [3, 1, REQUESTER, {}, '', ''],
])('kind %d in state %d, read by user %d: %j', (kind, status, reader, facts, title, sentence) => {
  const request = requestOf(kind, status, facts)
  expect(renderTitle(request)).toBe(title)
  expect(renderContent(request, reader, t)).toBe(sentence)
})

test('all that can be said has Swedish words', () => {
  const missing = new Set<string>()
  // Stands in for `t` and notes the keys that Swedish lacks. The empty text it returns doesn't
  // matter, as the sentences themselves aren't compared here.
  const look: typeof t = (key) => {
    if (!(key in se)) missing.add(key)
    return ''
  }
  // 2 kinds, 6 states, 3 shift states and 2 offers make 72 requests, each read by both users. With
  // three colleagues the phrase for shortened names is looked up as well.
  for (const kind of [SWAP, TRANSFER])
    for (const state of [1, 2, 3, 4, 5, 6])
      for (const shift of [1, 2, 3])
        for (const offers of ['', 'A']) {
          const request = requestOf(kind, state, { shift, names: 'ABC', offers })
          look(renderTitle(request))
          for (const reader of [REQUESTER, COLLEAGUE]) renderContent(request, reader, look)
        }
  // Comparing the list rather than its size makes a failure name the missing keys.
  expect([...missing]).toEqual([])
})
