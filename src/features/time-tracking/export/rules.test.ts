/*
 * Checks the payload and config that exportOf builds for each kind of export, and how it puts a
 * reversed span in order.
 */
import { toDate } from '@/api/helpers/time'
import { exportOf } from './rules'

const choice = { allowForceStop: false, exportAll: true, selectedTalents: [102], searchText: '' }
const span = { startDate: toDate('2027-03-05 14:07'), endDate: toDate('2027-03-01 08:00'), departmentId: 1 }
// A start that is later than the end has changed places with it.
const period = { from: '2027-03-01 08:00', to: '2027-03-05 14:07' }

// The choice holds talent 102 throughout, yet included_ids appears only where exportAll is false.
test.each([
  ["a talent's own", { isTalent: true }, {}, { ...period, department_id: 1 }],
  [
    'that of one talent, forced',
    { talentId: 102 },
    { exportAll: false, allowForceStop: true },
    { ...period, force_export: true, included_ids: [102], department_id: 1 },
  ],
  ["the department's", {}, {}, { ...period, only_department_ids: [] }],
])('an export of time: %s', (_, kind, changes, payload) => {
  const request = exportOf(kind, { ...choice, ...changes }, span)
  expect(request.payload).toEqual(payload)
  expect(request.config).toEqual({ isTalent: 'isTalent' in kind, onBehalfTalent: 'talentId' in kind })
})

// A reversed span swaps its days and sorts its times apart from them, so 31 March 00:00 to 1 March
// 23:59 still covers whole days. The night span is in order already and keeps 22:00 before 06:00.
test.each([
  ['2027-03-31 00:00', '2027-03-01 23:59', '2027-03-01 00:00', '2027-03-31 23:59'],
  ['2027-03-01 22:00', '2027-03-05 06:00', '2027-03-01 22:00', '2027-03-05 06:00'],
  ['2027-03-01 14:00', '2027-03-01 08:00', '2027-03-01 08:00', '2027-03-01 14:00'],
  ['', '2027-03-01 23:59', '', '2027-03-01 23:59'],
])('from %s to %s: %s, %s', (start, end, from, to) => {
  const dates = { startDate: toDate(start), endDate: toDate(end), departmentId: 1 }
  expect(exportOf({}, choice, dates).payload).toMatchObject({ from, to })
})
