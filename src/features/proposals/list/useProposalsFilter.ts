import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import { queries } from '@/api'

export type SupplierOption = { value: number | 'all'; label: string }

export const STATUSES = ['all', 'pending', 'interviewing', 'withdrawn', 'hired', 'rejected'] as const
export type ProposalStatus = (typeof STATUSES)[number]

/** "all" is as good as nothing. */
const chosen = <Value>(value: Value | 'all' | null | undefined) => (value === 'all' ? undefined : (value ?? undefined))

/** How the user has searched, sorted and narrowed a list of proposals. */
export function useProposalsFilter() {
  const [searchText, setSearchText] = useState('')
  const [selectedSort, setSelectedSort] = useState<string | null>(null)
  const [selectedStatus, setSelectedStatus] = useState<ProposalStatus | null>(null)
  const [selectedSupplier, setSelectedSupplier] = useState<SupplierOption | null>(null)
  return {
    states: {
      searchText,
      selectedSort,
      selectedStatus,
      selectedSupplier,
      isNarrowed: Boolean(chosen(selectedStatus) ?? chosen(selectedSupplier?.value)),
    },
    setters: { setSearchText, setSelectedSort, setSelectedStatus, setSelectedSupplier },
  }
}

export type ProposalsFilter = ReturnType<typeof useProposalsFilter>

/** The proposals for a booking that a filter leaves. */
export function useFilteredProposals(bookingID: number, { states }: ProposalsFilter, fixedStatus?: ProposalStatus) {
  'use memo'
  const { searchText, selectedSort, selectedStatus, selectedSupplier } = states
  return queries.bookings.useFetchBookingProposals(
    {
      bookingID,
      search: searchText,
      sortBy: selectedSort ?? undefined,
      filters: {
        proposal_status: fixedStatus ?? chosen(selectedStatus),
        department_id: chosen(selectedSupplier?.value),
      },
    },
    // What was found stays in sight until the next search has its answer.
    { placeholderData: keepPreviousData },
  )
}
