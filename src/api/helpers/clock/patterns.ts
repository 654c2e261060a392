// Writes and reads clock readings by pattern. Names are English in every language.
import { MINUTE, wallOf, type Wall } from './wall'

export const MONTHS = [
  'January',
  'February',
  'March',
  'April',
  'May',
  'June',
  'July',
  'August',
  'September',
  'October',
  'November',
  'December',
] as const
/**
 * Begins with Sunday because `getUTCDay` counts from there.
 */
const WEEKDAYS = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'] as const

const two = (count: number) => (count < 10 ? `0${count}` : `${count}`)
const monthName = (date: Date) => MONTHS[date.getUTCMonth()] ?? ''
const weekday = (date: Date) => WEEKDAYS[date.getUTCDay()] ?? ''
/**
 * Midnight and noon both leave 0, which is written as 12; 13 becomes 1.
 */
const hourOf12 = (date: Date) => date.getUTCHours() % 12 || 12

/**
 * Each writer uses the UTC getters, since a `Wall` is the moment at which a UTC clock shows that
 * reading. Local getters would shift it by the device's zone.
 */
const WRITERS: Record<string, (date: Date) => string> = {
  YYYY: (date) => String(date.getUTCFullYear()).padStart(4, '0'),
  MMMM: monthName,
  MMM: (date) => monthName(date).slice(0, 3),
  MM: (date) => two(date.getUTCMonth() + 1),
  DD: (date) => two(date.getUTCDate()),
  D: (date) => String(date.getUTCDate()),
  dddd: weekday,
  ddd: (date) => weekday(date).slice(0, 3),
  HH: (date) => two(date.getUTCHours()),
  H: (date) => String(date.getUTCHours()),
  hh: (date) => two(hourOf12(date)),
  h: (date) => String(hourOf12(date)),
  mm: (date) => two(date.getUTCMinutes()),
  ss: (date) => two(date.getUTCSeconds()),
  A: (date) => (date.getUTCHours() < 12 ? 'AM' : 'PM'),
  a: (date) => (date.getUTCHours() < 12 ? 'am' : 'pm'),
}

/**
 * Longer codes stand before their shorter beginnings, or "MMMM" would be taken as "MMM" and a
 * stray "M". Bracketed text comes first, so letters inside it aren't read as codes.
 */
const PIECES = /\[[^\]]*\]|YYYY|MMMM|MMM|MM|DD|D|dddd|ddd|HH|H|hh|h|mm|ss|A|a|[^[]/g

type Piece = string | ((date: Date) => string)
const known = new Map<string, Piece[]>()

/**
 * Splits a pattern once and keeps the result: "[at] HH" becomes "at", a space and the writer for
 * "HH". A piece longer than one character without a writer can only be bracketed, so its ends are
 * cut off.
 */
function piecesOf(pattern: string) {
  const pieces =
    known.get(pattern) ??
    (pattern.match(PIECES) ?? []).map((piece) => WRITERS[piece] ?? (piece.length > 1 ? piece.slice(1, -1) : piece))
  known.set(pattern, pieces)
  return pieces
}

/** Empty where there is no time to write. */
export function write(wall: Wall, pattern: string) {
  if (Number.isNaN(wall)) return ''
  const date = new Date(wall)
  let text = ''
  for (const piece of piecesOf(pattern)) text += typeof piece === 'string' ? piece : piece(date)
  return text
}

/** A text's clock reading and, where the text names one, its distance from UTC. */
export type Reading = { wall: Wall; offset?: number }

const WIRE = /^(\d{4})-(\d\d?)-(\d\d?)(?:[T ](\d\d?):(\d\d?)(?::(\d\d?)(?:\.(\d+))?)?)?(Z|[+-]\d\d:?\d\d)?$/i
const TIME_OF_DAY = /^(\d\d?):(\d\d?)(?::(\d\d?))?$/

const number = (digits: string | undefined) => (digits ? Number(digits) : 0)

/** Reads the wire's forms: "YYYY-MM-DD", "YYYY-MM-DD HH:mm:ss", "HH:mm" (of the given day) and ISO 8601. */
export function readWire(text: string, today: () => Wall): Reading {
  const date = WIRE.exec(text)
  if (date) {
    const [, year, month, day, hour, minute, second, fraction, zone] = date
    // Padded or cut to three digits: ".5" is 500 ms, ".123456" is 123 ms.
    const ms = fraction ? Number(fraction.padEnd(3, '0').slice(0, 3)) : 0
    const wall = wallOf(number(year), number(month), number(day), number(hour), number(minute), number(second), ms)
    return { wall, offset: zone ? offsetOf(zone) : undefined }
  }
  const time = TIME_OF_DAY.exec(text)
  // On the first day of the epoch, `wallOf` gives just the milliseconds since midnight: "08:30"
  // adds 30,600,000 to `today()`. "25:00" gives NaN.
  return { wall: time ? today() + wallOf(1970, 1, 1, number(time[1]), number(time[2]), number(time[3])) : NaN }
}

function offsetOf(zone: string) {
  // "+05:30" gives 330 minutes; "Z" has no digits and gives 0.
  const [hours = 0, minutes = 0] = (zone.match(/\d\d/g) ?? []).map(Number)
  return (zone.startsWith('-') ? -1 : 1) * (hours * 60 + minutes) * MINUTE
}

/** Reads a text whose words and numbers follow each other as in the pattern. Missing ones at its end count as 0. */
export function readBy(pattern: string, text: string, today: () => Wall): Wall {
  const words = text.match(/\d+|[^\W\d_]+/g) ?? []
  // Separators drop out, while a bracketed word stays and uses up one word of the text. Pairing
  // goes by position alone: "DD MMM YYYY" with "5 Mar 2024" finds DD 5, MMM Mar and YYYY 2024.
  const letters = (pattern.match(PIECES) ?? []).filter((piece) => /\w/.test(piece))
  const found: Record<string, string | undefined> = Object.fromEntries(letters.map((piece, i) => [piece, words[i]]))
  if (!words.length) return NaN

  const halfDay = (found.A ?? found.a)?.toLowerCase()
  const hour = Number(found.HH ?? found.H ?? found.hh ?? found.h ?? 0)
  // 12 AM becomes 0, 12 PM stays 12, and 3 PM becomes 15.
  const hourOfDay = halfDay ? (hour % 12) + (halfDay === 'pm' ? 12 : 0) : hour
  const time = [hourOfDay, Number(found.mm ?? 0), Number(found.ss ?? 0)] as const
  // Without a year in the pattern, a month or day in it is disregarded and the time falls on the
  // given day.
  if (!letters.includes('YYYY')) return today() + wallOf(1970, 1, 1, ...time)

  const name = (found.MMMM ?? found.MMM)?.slice(0, 3).toLowerCase()
  // An unknown name gives month 0, which `wallOf` turns into NaN because the date slips into the
  // year before.
  const named = MONTHS.findIndex((month) => month.slice(0, 3).toLowerCase() === name) + 1
  return wallOf(Number(found.YYYY), name ? named : Number(found.MM ?? 1), Number(found.DD ?? found.D ?? 1), ...time)
}
