/*
 * Holds the times a user writes for an interview until they are sent or called off. Without a
 * draft the slots come from the interview's own schedules, or are one empty slot. The first change
 * stores them in a draft bound to the request's id, and later changes rewrite that draft; sending
 * with success or cancelling drops it.
 */
import { useFormState } from '@/api/helpers/filledIn'
import { useT } from '@/i18n'
import { showToast } from '@/platform/messages'
import { bodyOf, draftOf, emptySlot, isComplete, type SlotDraft } from './rules'
import type { ScheduleInterviewProps } from './ScheduleInterviewSheet'

type Suggested = Pick<ScheduleInterviewProps, 'interview' | 'onAskSupplierBtnPress'>

let added = 0
/**
 * The counter is shared by every use of the hook, so no two added slots get the same key, by which
 * change finds the slot to replace.
 */
const newKey = () => `added ${++added}`

const slotsOf = (interview: Suggested['interview']) =>
  interview?.schedules?.length ? interview.schedules.map(draftOf) : [emptySlot('first')]

/** The times for an interview as the user writes them. Those of one request never get into another. */
export function useSuggestedSlots({ interview, onAskSupplierBtnPress }: Suggested) {
  const t = useT()
  /** `opened` are the times with which the user began. */
  const [draft, setDraft] = useFormState<{ requestId?: number; opened: SlotDraft[]; slots: SlotDraft[] } | null>(null)
  const requestId = interview?.id
  // A draft written for request 5 is passed over while request 6 is shown, which then starts from
  // its own schedules.
  const own = draft && draft.requestId === requestId ? draft : null
  // Before the first change both names hold the same list. setSlots then carries opened along
  // untouched, so askSupplier can hand over the starting times beside the present ones.
  const { slots = slotsOf(interview), opened = slots } = own ?? {}
  const setSlots = (next: SlotDraft[]) => setDraft({ requestId, opened, slots: next })

  const askSupplier = async (onSent: () => void) => {
    if (!slots.every(isComplete)) {
      setSlots(slots.map((slot) => ({ ...slot, isChecked: true })))
      return showToast({ type: 'error', text1: t('brv_label_please_fill_all_required_fields') })
    }
    // A falsy answer leaves the draft in place and skips onSent, so what the user wrote is kept
    // for another try.
    if (!(await onAskSupplierBtnPress(slots.map(bodyOf), opened.map(bodyOf)))) return
    setDraft(null)
    onSent()
  }

  return {
    states: { slots },
    eventHandlers: {
      change: (changed: SlotDraft) => setSlots(slots.map((slot) => (slot.key === changed.key ? changed : slot))),
      addSlot: () =>
        setSlots([...slots, emptySlot(newKey(), requestId ? { booking_interview_request_id: requestId } : undefined)]),
      remove: (removed: SlotDraft) => setSlots(slots.filter((slot) => slot !== removed)),
      cancel(close: () => void) {
        setDraft(null)
        close()
      },
      askSupplier,
    },
  }
}
