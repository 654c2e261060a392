import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { ChangeRequestUser } from '@/api/shiftsChangeService'
import { goBack } from '@/platform/navigation'
import { useSearch } from '@/ui'
import { CHANGES, getRequestCounterOffers, isAvailableForChange, isRequestAssigned, type ChangeType } from '../rules'
import { changeRequestsOf } from '../schedule/events'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest } from '../useChangeRequest'
import { useChangeRequestActions } from '../useChangeRequestActions'
import { candidatesOf, type AskedCandidate } from './candidates'

/** Asks colleagues to take a shift, and follows what becomes of that. */
export function useAsking(props: ChangeRequestProps, type: ChangeType) {
  const { booking_id = 0, notification_id, readonly = false } = props
  const { request_type, findLive } = CHANGES[type]
  const { getActiveUserID = 0 } = useUserSettingsContext()
  const { state: search, setters } = useSearch()
  const [selectedTalents, setSelectedTalents] = useState<Record<string, AskedCandidate>>({})
  const [chosenOfferID, setChosenOfferID] = useState<number | null>(null)

  const loaded = useChangeRequest(
    props,
    (booking) => booking && findLive({ booking_change_requests: changeRequestsOf(booking) }),
  )
  const { request } = loaded
  // Nobody is added to a request that has ended: the next one is new, and everybody can be asked again.
  const live = request && !isAvailableForChange(request) ? request : null
  const isAssigned = Boolean(live && isRequestAssigned(live))

  const colleagues = queries.shiftsChangeService.useGetShiftRequestsTalents(
    { search: search.keyword, extraParams: { booking_id, request_type } },
    { ...READ_OFTEN, enabled: !readonly, placeholderData: keepPreviousData },
  )
  const asked = live?.booking_change_request_users ?? []

  const send = mutations.shiftsChangeService.useSendShiftChangeRequests()
  const add = mutations.shiftsChangeService.useAddToShiftRequests()
  const actioned = mutations.notifications.useMarkAsActioned()
  const actions = useChangeRequestActions()

  const handleSendRequest = () => {
    const users = Object.values(selectedTalents).map(({ id }) => ({ adopter_user_id: id }))
    const handlers = { onSuccess: () => setSelectedTalents({}) }
    if (live) return helpers.submit(add, { id: live.id, users }, handlers)
    const request = {
      booking_id,
      requester_user_id: getActiveUserID,
      request_type,
      booking_change_request_users: users,
    }
    return helpers.submit(send, request, handlers)
  }

  /** What led here waits for no other action. */
  const settled = {
    onSuccess() {
      setChosenOfferID(null)
      if (notification_id) actioned.mutate(notification_id)
    },
    goOn: notification_id ? goBack : undefined,
  }

  const offers = request ? getRequestCounterOffers(request) : []
  const isAccepted = ({ adopter_user_id }: ChangeRequestUser) => adopter_user_id === live?.assigned_user_id

  return {
    ...loaded,
    states: { live, isAssigned, selectedTalents, searchText: search.searchText },
    memos: {
      candidates: colleagues.data ? candidatesOf(colleagues.data.list, asked, search.searchText) : [],
      offers,
      chosenOffer: isAssigned ? offers.find(isAccepted) : offers.find(({ id }) => id === chosenOfferID),
    },
    apis: { colleagues },
    events: {
      handleSendRequest,
      handleSearchText: setters.setSearchText,
      handleUpdateMultipleItems: (talent: AskedCandidate) =>
        setSelectedTalents((selected) => helpers.handleMultipleItemsSelection(talent, selected)),
      handleUpdateSingleItems: ({ id }: ChangeRequestUser) => setChosenOfferID((chosen) => (chosen === id ? null : id)),
      handleRemoveTalent: (adopter_user_id: number) =>
        live &&
        actions.removeTalentFromShiftRequests({ booking_change_request_id: live.id, users: [{ adopter_user_id }] }),
      handleApproveAndSwap: (offer: ChangeRequestUser) =>
        live &&
        actions.acceptBookingChangeRequest(
          {
            request_id: live.id,
            assigned_user_id: offer.adopter_user_id,
            original_talent: offer.adopter_user?.name,
            selectedUserOffer: offer,
          },
          settled,
        ),
      handleDeclineSwap: ({ adopter_user_id }: ChangeRequestUser) =>
        live &&
        actions.removeTalentFromShiftRequests(
          { booking_change_request_id: live.id, users: [{ adopter_user_id }] },
          settled,
        ),
      handleWithdraw: () => live && actions.shiftSwapTransferWithdrawWithDialog(live.id, type, { goOn: goBack }),
    },
  }
}

export type Asking = ReturnType<typeof useAsking>
