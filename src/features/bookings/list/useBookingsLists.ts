import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import type { QueryParams } from '@/api/client/params'
import { useSearch, useSheet, type DayRange } from '@/ui'
import type { ShownBooking } from '../rules'
import { useBookingsList } from './useBookingsList'

const NO_RANGE: DayRange = { startDate: null, endDate: null }

type BookingsTab = {
  type: 'upcoming' | 'historic'
  /** Only the tab in sight asks the server. */
  active: boolean
  filters?: QueryParams
  /** What rows need beyond service, talents, timeslots and the group's dates replaces all of these. */
  inclusions?: string[]
}

/** A list screen around its bookings: search, sort order, dates, and the sheets for the booking that was chosen. */
export function useBookingsLists({ type, active, filters, inclusions }: BookingsTab) {
  const [filter, setFilter] = useState('-created_at')
  const [dateRange, setDateRange] = useState(NO_RANGE)
  const [dateRangeVisible, setDateRangeVisible] = useState(false)
  const search = useSearch()
  const details = useSheet<ShownBooking>()
  const rating = useSheet<ShownBooking>()

  const list = useBookingsList(
    {
      type,
      active,
      filter,
      filters: withinDates(filters, dateRange),
      keyword: search.state.keyword,
      queryParams: inclusions && { inclusions },
    },
    {
      // What was found stays in sight until the next search has its answer.
      placeholderData: keepPreviousData,
      // Others change bookings too: the list is read anew whenever it comes into sight.
      staleTime: 0,
      refetchOnMount: 'always',
    },
  )

  const handleDateRange = (range: DayRange) => {
    if (range.startDate && range.endDate) setDateRange(range)
  }

  /** The same key once more turns the order round. */
  const handleSortFilter = (key: string) => {
    if (key === 'dateRange') return setDateRangeVisible(true)
    setDateRange(NO_RANGE)
    setFilter(key === filter ? `-${key}` : key)
  }

  return {
    state: {
      filter,
      dateRange,
      dateRangeVisible,
      searchText: search.state.searchText,
      bookingsData: list.data?.list ?? [],
      data: list.data,
      isLoading: list.isLoading,
      isFetching: list.isFetching,
      isRefetching: list.isRefetching,
    },
    setters: {
      setFilter,
      setDateRange,
      setDateRangeVisible,
      searchHandler: search.eventHandlers,
    },
    eventHandlers: {
      onSearchTextChange: search.eventHandlers.onSearchTextChange,
      onSelectItem: details.open,
      onGiveRating: rating.open,
      openDateRangePicker: () => setDateRangeVisible(true),
      onCloseDateRangePicker: () => setDateRangeVisible(false),
      handleDateRange,
      handleSortFilter,
      refetch: list.refetch,
      fetchNextPage: list.fetchNextPage,
    },
    apis: { list },
    refs: { details, rating },
  }
}

/** The caller's filters stay as they are: other tabs share them. */
function withinDates(filters: QueryParams | undefined, { startDate, endDate }: DayRange): QueryParams {
  return { ...filters, ...(startDate && endDate ? { after_date: startDate, before_date: endDate } : {}) }
}
