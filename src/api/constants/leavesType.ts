import * as events from './notificationEvents'

// Names of the server's leave types.
export const SICK = 'Sick'
export const SICK_SE = 'Sjuk'
export const SICK_LEAVE = 'Sick Leaves'
export const VACATION = 'Vacation'
export const VACATION_SE = 'Semester'
export const VACATION_LEAVE = 'Vacation Leaves'
export const FESTIVAL = 'Festival'
export const FESTIVAL_LEAVE = 'Festival Leaves'
export const HOLIDAY = 'Holiday'
export const HOLIDAY_LEAVE = 'Holiday Leave'
export const PARENTAL = 'Föräldraledig'

const SICK_TYPES: readonly unknown[] = [SICK, SICK_SE, SICK_LEAVE]
const VACATION_TYPES: readonly unknown[] = [HOLIDAY, HOLIDAY_LEAVE, VACATION, VACATION_SE, VACATION_LEAVE]

export const getLeaveType = <Name extends string | null | undefined>(name: Name) => ({
  isSickLeave: SICK_TYPES.includes(name),
  isVacationLeave: VACATION_TYPES.includes(name),
  leaveType: name,
})

/** Colours of the leave calendar, taken in turn by talents without one of their own. */
export const SWATCHES_LINEAR = [
  '#BEC2EA',
  '#ECCAAB',
  '#E2E5C0',
  '#B6DBF0',
  '#F4B3B3',
  '#D69E86',
  '#77BCB0',
  '#4499F7',
  '#5BAD7E',
  '#EDD179',
  '#A2D6DA',
  '#A677BC',
  '#F7BA44',
  '#9EE1D9',
  '#ED8079',
  '#AAC4DF',
  '#D7BFE2',
  '#F79C9C',
  '#D7ABB3',
  '#F7EC8E',
  '#DDDDDD',
  '#AFEAF7',
  '#B1AFF7',
  '#BFD0A9',
] as const

/** Of a leave request, and of each of its days. */
export const LEAVE_STATUS = { PENDING: 1, APPROVED: 2, REJECTED: 3, CANCELLED: 4 } as const

// Older, shorter lists of events. What counts today are those of `notificationEvents`.
export const getLeaveEvents = events.getLeaveEvents.slice(0, 14)
export const getLeaveSettingsEvents = events.getLeaveSettingsEvents.filter((name) => !name.endsWith('-supplier'))
export const { getNormalBookingEvents } = events
