// What a request for a shift says to the talent who reads it.
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import type { t } from '@/i18n'

/**
 * The position gives the id, counted from 1, so the order must not change and a new state belongs
 * at the end.
 */
const STATUSES = ['pending', 'approved', 'declined', 'pending approval', 'reject', 'pending for swap'] as const
type Status = (typeof STATUSES)[number] | 'not set'

/**
 * 1 gives "pending" and 6 "pending for swap". Any id outside 1 to 6, or none, falls outside the
 * array and gives "not set".
 */
export const getStatusValue = (status_id: number): Status => STATUSES[status_id - 1] ?? 'not set'

type Kind = 'swap' | 'transfer'
/**
 * Counts from 1 as well: 1 is a swap, 2 a transfer. Anything else is undefined, which callers must
 * handle.
 */
export const requestType = ({ request_type }: ShiftChangeRequest) =>
  (['swap', 'transfer'] as const)[request_type - 1] as Kind | undefined

/**
 * What isn't listed here counts as handled, including "not set".
 */
const WAITING: Status[] = ['pending', 'pending approval', 'pending for swap']
/** Somebody has yet to answer it. */
export const isWaiting = ({ status_id }: ShiftChangeRequest) => WAITING.includes(getStatusValue(status_id))

/**
 * Compared with the state of a colleague's entry, not with that of the request. An entry must also
 * have a shift attached to count as an offer.
 */
const AWAITING_ANSWER = 6
/** Colleagues who have offered a shift in return. */
export const getPendingSwapUsers = ({ shift_change_request_users = [] }: ShiftChangeRequest) =>
  shift_change_request_users.filter(
    ({ status_id, swappable_shift_manager }) => status_id === AWAITING_ANSWER && swappable_shift_manager,
  )

/**
 * Decides which sentences the reader gets and, for a swap, which page opens.
 */
export const isRequester = ({ requester_user }: ShiftChangeRequest, userId?: number) => requester_user?.id === userId

/**
 * These are keys for translation, so a changed text needs the same change in the dictionaries.
 */
const TITLES: Record<Kind, Partial<Record<Status, string>>> = {
  swap: {
    approved: 'Swap shift accepted',
    declined: 'Swap request declined',
    pending: 'Swap shift offer',
    'pending approval': 'Swap shift request',
    reject: 'Swap request rejected',
    'pending for swap': 'Swap waiting for offer',
  },
  transfer: {
    approved: 'Transfer shift accepted',
    declined: 'Transfer request declined',
    pending: 'Transfer shift offer',
    'pending approval': 'Transfer shift request',
    reject: 'Transfer request rejected',
    'pending for swap': 'Transfer waiting for offer',
  },
}

/**
 * Looks at the request alone and ignores both shift and reader. An unknown kind or a state without
 * a title gives an empty text. The caller translates the result.
 */
export function renderTitle(request: ShiftChangeRequest) {
  const kind = requestType(request)
  return (kind && TITLES[kind][getStatusValue(request.status_id)]) ?? ''
}

/** Holds where all that it names is so: the state of the request, that of its shift, an offered shift. */
type Sentence = { request?: Status; shift?: Status; hasOffer?: true; text: string }

/** The first that holds is said. */
const SENTENCES: Record<Kind, { toRequester: Sentence[]; toColleague: Sentence[] }> = {
  swap: {
    toRequester: [
      { request: 'reject', text: '{colleagues} rejected your swap request' },
      { request: 'declined', text: '{colleagues} declined your swap request' },
      { hasOffer: true, text: '{offering} offers shift swap against your swap request.' },
      { shift: 'pending', text: 'You have sent a shift swap request offer to {everybody}' },
      {
        shift: 'pending approval',
        text: 'Swapping of shifts between you and {colleagues} is now pending for approval',
      },
      { shift: 'approved', text: 'You have sent a shift swap request offer to {everybody}' },
      { shift: 'declined', text: '{colleagues} rejected your swap request' },
    ],
    toColleague: [
      { shift: 'pending', text: '{requester} offers shift swap.' },
      { shift: 'approved', request: 'pending', text: '{requester} offers shift swap.' },
      {
        request: 'pending approval',
        text: "You offered a shift against {requester}'s shift offer and is now waiting for approval",
      },
    ],
  },
  transfer: {
    toRequester: [
      { request: 'pending', text: 'You have sent a shift transfer request offer to {everybody}' },
      {
        request: 'pending approval',
        text: 'Your transfer request to {everybody} has been accepted and is now waiting for approval',
      },
      { request: 'declined', text: '{colleagues} declined your transfer request' },
      { shift: 'declined', text: '{colleagues} rejected your transfer request' },
    ],
    toColleague: [
      { shift: 'pending', text: '{requester} offers shift transfer.' },
      { shift: 'approved', request: 'pending', text: '{requester} offers shift transfer.' },
      {
        request: 'pending approval',
        text: 'You accepted the transfer shift that {requester} offered and is now waiting for approval',
      },
      { request: 'declined', text: "{colleagues} declined {requester}'s transfer request" },
      { shift: 'declined', text: "{colleagues} rejected {requester}'s transfer request" },
    ],
  },
}

/**
 * Colleagues without a user or a name are dropped, because `flatMap` flattens the empty array
 * away.
 */
const namesOf = (users: ShiftChangeRequest['shift_change_request_users'] = []) =>
  users.flatMap(({ adopter_user }) => adopter_user?.name ?? [])

/**
 * Up to two names are joined by a bare comma, as in "A,B"; from three on the rest is counted, so
 * A, B and C become "A, B and 1 other". No names give an empty text.
 */
function shorten(names: string[], translate: typeof t) {
  const [first, second, ...others] = names
  return others.length
    ? translate('{first}, {second} and {count} other', { first, second, count: others.length })
    : names.join()
}

/**
 * Picks the sentences by kind and reader, takes the first whose conditions hold and fills in the
 * names. The result is already translated, unlike that of `renderTitle`.
 */
export function renderContent(request: ShiftChangeRequest, userId: number | undefined, translate: typeof t) {
  const kind = requestType(request)
  if (!kind) return ''
  const offering = getPendingSwapUsers(request)
  const state = getStatusValue(request.status_id)
  // A request that is pending approval overrules the state of its shift. With request state 4 and
  // shift state 1, the requester of a swap reads that the swap is pending for approval; going by
  // the shift itself, the sentence about having sent an offer would come first.
  const shiftState = state === 'pending approval' ? state : getStatusValue(request.shift_manager?.status_id)
  const sentences = SENTENCES[kind][isRequester(request, userId) ? 'toRequester' : 'toColleague']
  // A condition that a sentence leaves out always passes, so the order in `SENTENCES` settles
  // overlaps. For a swap with an offer and an approved shift, the offer is mentioned because it
  // stands above the approved shift.
  const said = sentences.find(
    (sentence) =>
      (!sentence.request || sentence.request === state) &&
      (!sentence.shift || sentence.shift === shiftState) &&
      (!sentence.hasOffer || offering.length > 0),
  )
  // Not all combinations have a sentence: a colleague reading an approved swap with an approved
  // shift gets an empty text.
  if (!said) return ''
  // `{everybody}` lists all names in full, while `{colleagues}` is the same list shortened.
  // `{offering}` holds just those who offered a shift.
  const everybody = namesOf(request.shift_change_request_users)
  return translate(said.text, {
    requester: request.requester_user?.name,
    everybody: everybody.join(),
    colleagues: shorten(everybody, translate),
    offering: shorten(namesOf(offering), translate),
  })
}
