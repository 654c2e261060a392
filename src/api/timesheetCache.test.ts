/*
 * Checks that `showSheet` puts a sheet into cached lists whose filter admits it and takes it out
 * of the others. Each case seeds two lists under one filter, one without the sheet and one with an
 * older copy, and expects both to end up alike.
 */
import { queryClient } from './client/queryClient'
import { showSheet } from './timesheetCache'
import type { Timesheet } from './timesheets'

afterEach(() => queryClient.clear())

const sheet = { id: 7, date: '2027-03-10', talent_id: 110, department_id: 1, hours: 8 } as Timesheet

// The sheet of 10 March lies within 8–14 March but not 1–7. It has no breaks, so the last filter
// leaves it out.
test.each([
  [{}, [8, 5]],
  [{ talent_id: 110, department_id: 1, range: 'date,2027-03-08,2027-03-14' }, [8, 5]],
  [{ range: 'date,2027-03-01,2027-03-07' }, [5]],
  [{ talent_id: 111 }, [5]],
  [{ department_id: 2 }, [5]],
  [{ has_time_sheet_breaks: true }, [5]],
])('the list with the filter %j has these hours once a sheet was entered, or moved to another day', (filter, hours) => {
  const key = (name: string) => [['time-sheets', 'list-infinite', { filter, name }], null, 3]
  const other = { id: 6, hours: 5 }
  const keep = (name: string, time_sheets: object[]) =>
    queryClient.setQueryData(key(name), { pages: [{ data: { time_sheets } }], pageParams: [1] })
  keep('without', [other])
  // The old copy has 1 hour, so an 8 proves that it was replaced.
  keep('with', [{ ...sheet, hours: 1 }, other])
  showSheet(sheet)
  const shown = (name: string) =>
    queryClient
      .getQueryData<{ pages: { data: { time_sheets: Timesheet[] } }[] }>(key(name))
      ?.pages[0]?.data.time_sheets.map((each) => each.hours)
  expect([shown('without'), shown('with')]).toEqual([hours, hours])
})
