/*
 * Checks which documents are shown in what order, and how their expiry is put into words. The
 * moment to compare with is passed in, so the results don't depend on the day of the run.
 */
import type { StoredFile } from '@/api/files'
import { add, format } from '@/api/helpers/time'
import { calculateExpiredDuration, formatDocExpiryDate, shownDocuments } from './rules'

/**
 * Not sorted by date, so that sorting can be told from keeping the order. The document without a
 * title must not break a search.
 */
const DOCUMENTS = [
  { display_name: 'Contract', created_at: '2027-03-01 08:00:00' },
  { display_name: 'New CV', created_at: '2027-03-03 08:00:00' },
  { display_name: 'Diploma', created_at: '2027-03-02 08:00:00' },
  { display_name: null, created_at: '2027-02-02 08:00:00' },
] as StoredFile[]

// "A" finds Contract before the newer Diploma, as a search doesn't sort. Blanks count once there
// is a word: " cv" matches inside "New CV", but no title has a blank before "con".
test.each([
  ['', ['New CV', 'Diploma', 'Contract', null]],
  ['  ', ['New CV', 'Diploma', 'Contract', null]],
  ['A', ['Contract', 'Diploma']],
  [' cv', ['New CV']],
  [' con', []],
])('a search for "%s" shows %j', (searchText, names) => {
  expect(shownDocuments(DOCUMENTS, searchText).map(({ display_name }) => display_name)).toEqual(names)
})

const NOW = new Date('2027-03-10T10:00:00Z')

// Counts are cut off, not rounded: 74 hours make 3 days, 90 minutes 1 hour.
test.each([
  [[21, 'days'], ''],
  [[74, 'hours'], '3 days'],
  [[30, 'hours'], '1 day'],
  [[5, 'hours'], '5 hours'],
  [[90, 'minutes'], '1 hour'],
  [[45, 'minutes'], '45 minutes'],
  [[1, 'minutes'], '1 minute'],
  [[0, 'minutes'], '0 minute'],
] as const)('%j before a document expires stands "%s"', ([count, unit], text) => {
  expect(calculateExpiredDuration(add(NOW, count, unit), NOW)).toBe(text)
})

// The last case expires at 09:00 UTC and expects 10:00, so it needs a time zone one hour ahead of
// UTC.
test.each([
  [null, null],
  ['not a date', null],
  [format(add(NOW, 1, 'hours'), 'YYYY-MM-DD HH:mm:ss'), { isExpired: false, date: '10 Mar, 2027' }],
  [format(add(NOW, -1, 'hours'), 'YYYY-MM-DD HH:mm:ss'), { isExpired: true, date: '10 Mar, 2027 @ 10:00' }],
])('a document that expires at %s', (expire_at, expiry) => {
  expect(formatDocExpiryDate(expire_at, NOW)).toEqual(expiry)
})
