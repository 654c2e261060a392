// Interviews: the times that a customer suggests, as a form holds them, and what calendars and rows show of them.
import { BOOKING_STATUS } from '@/api/constants/bookings'
import { APPEARANCE_OPTION } from '@/api/constants/interviews'
import { add, dayOf, format, isAfter, isBefore, withTime, type Time } from '@/api/helpers/time'
import type { BookingInterview, BookingInterviewRequest, InterviewSchedule, InterviewSlot } from '@/api/interviews'
import type { t as translate } from '@/i18n'
import { theme } from '@/ui'

const KEYS: Readonly<Record<string, string>> = { 'In person': 'in_person', Phone: 'phone', Video: 'video' }

/** As it stands in the keys of texts. Not every record says it, and newer servers may know others. */
export const keyOf = (appearance: string) => KEYS[appearance]

/** "Video Interview" */
export function kindOf({ appearance }: Pick<InterviewSlot, 'appearance'>, t: typeof translate) {
  const key = keyOf(appearance)
  return [key ? t(`brv_label_${key}`) : appearance, t('brv_label_interview')].filter(Boolean).join(' ')
}

const timeOf = (time: string) => format(time, 'HH:mm')

/** "2027-01-04 @ 10:00 - 11:00" */
export const spanOf = ({ start_date, end_date }: Pick<InterviewSlot, 'start_date' | 'end_date'>) =>
  `${format(start_date, 'YYYY-MM-DD @ HH:mm')} - ${timeOf(end_date)}`

/** A time for an interview while it is written. */
export type SlotDraft = Pick<InterviewSlot, 'appearance' | 'appearance_option'> & {
  /** Tells it from the others of its sheet. */
  key: string
  /** What the server knows it by; of a new one at most the request to which it is added. */
  stored?: object
  /** "YYYY-MM-DD" and "HH:mm"; empty until chosen. */
  day: string
  from: string
  to: string
  /** It was to be sent: what is missing shows. */
  isChecked?: boolean
}

export const emptySlot = (key: string, stored?: object): SlotDraft => ({
  key,
  stored,
  day: '',
  from: '',
  to: '',
  appearance: APPEARANCE_OPTION.IN_PERSON,
  appearance_option: '',
})

export const draftOf = (stored: InterviewSlot & { id: number }): SlotDraft => ({
  key: String(stored.id),
  stored,
  day: dayOf(stored.start_date),
  from: timeOf(stored.start_date),
  to: timeOf(stored.end_date),
  appearance: stored.appearance ?? APPEARANCE_OPTION.IN_PERSON,
  appearance_option: stored.appearance_option ?? '',
})

export const isReversed = ({ from, to }: SlotDraft) => Boolean(from && to) && to <= from

export const isTimed = ({ day, from, to }: SlotDraft) => Boolean(day && from && to)

export const isComplete = (slot: SlotDraft) => isTimed(slot) && Boolean(slot.appearance_option.trim())

/** The slot on another day. Times that have passed there, or come too late, go. */
export function onDay(slot: SlotDraft, day: string, earliest: Time, latest: Time): SlotDraft {
  const fits = (time: string) => {
    const moment = withTime(day, time)
    return !isBefore(moment, earliest) && !isAfter(moment, latest)
  }
  const keep = (time: string) => (time && fits(time) ? time : '')
  return { ...slot, day, from: keep(slot.from), to: keep(slot.to) }
}

export const bodyOf = ({ stored, day, from, to, appearance, appearance_option }: SlotDraft): InterviewSlot => ({
  ...stored,
  start_date: `${day} ${from}:00`,
  end_date: `${day} ${to}:00`,
  appearance,
  appearance_option: appearance_option.trim(),
})

/** What calendars show: an interview, or a time that is suggested for one. */
export type InterviewEntry = {
  id: string
  status: number
  color: string
  startDate: Date
  endDate: Date
  record: BookingInterview | SuggestedTime
}

export type SuggestedTime = Omit<BookingInterviewRequest, 'schedules'> & InterviewSchedule

const { palettes, background } = theme.colors
const AGREED = { status: BOOKING_STATUS.accepted, color: palettes.green2 }
const SUGGESTED = { status: BOOKING_STATUS.pending, color: background.dark }

export const isAgreed = ({ status }: InterviewEntry) => status === AGREED.status

/** Interviews that follow each other don't touch. */
const shown = ({ start_date, end_date }: InterviewSlot) => ({
  startDate: add(start_date, 1, 'minutes'),
  endDate: add(end_date, -1, 'minutes'),
})

const isOpen = ({ accepted_by_supplier_at, accepted_by_talent_at }: BookingInterviewRequest) =>
  !accepted_by_supplier_at && !accepted_by_talent_at

/** All interviews, and the times that nobody has answered yet. */
export const entriesOf = (interviews: BookingInterview[], requests: BookingInterviewRequest[]): InterviewEntry[] => [
  ...interviews.map((record) => ({ ...AGREED, ...shown(record), id: `interview ${record.id}`, record })),
  ...requests.filter(isOpen).flatMap(({ schedules = [], ...request }) =>
    schedules.map((schedule) => {
      const record = { ...request, ...schedule }
      return { ...SUGGESTED, ...shown(record), id: `time ${record.id}`, record }
    }),
  ),
]
