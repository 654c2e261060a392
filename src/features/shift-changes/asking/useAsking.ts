/*
 * Holds the state of asking colleagues for a swap or a transfer and returns it with the events
 * that change it. The booking and its request come from useChangeRequest, the colleagues from a
 * search on the server, and candidatesOf merges both into rows. Three views of the request steer
 * the rest: the loaded one, the one that still counts here, and the live one that can be changed.
 * Sending without a live request creates one, whose id is then kept so that the hook follows it.
 */
import { keepPreviousData } from '@tanstack/react-query'
import { useState } from 'react'
import { helpers, mutations, queries, useUserSettingsContext } from '@/api'
import type { Booking } from '@/api/bookings'
import { READ_OFTEN } from '@/api/client/factory'
import { CANCELLED } from '@/api/constants/bookings'
import { useFormState } from '@/api/helpers/filledIn'
import {
  changeOfHands,
  type BookingChangeRequest,
  type ChangeRequestUser,
  type Colleague,
} from '@/api/swapsAndTransfers'
import { goBack } from '@/platform/navigation'
import { useSearch } from '@/ui'
import {
  changeOf,
  CHANGES,
  getRequestCounterOffers,
  isAvailableForChange,
  isHeldBy,
  isRequestAssigned,
  type ChangeType,
} from '../rules'
import { changeRequestsOf } from '../schedule/events'
import type { ChangeRequestProps } from '../useBookingChangeRequests'
import { useChangeRequest } from '../useChangeRequest'
import { useChangeRequestActions } from '../useChangeRequestActions'
import { candidatesOf, type AskedCandidate } from './candidates'

/**
 * The first reason that applies wins, so a cancelled shift is reported as cancelled even if it has
 * also changed hands or begun. With no obstacle the result is false.
 */
function obstacleTo(booking: Booking, userId: number, hasBegun: boolean) {
  if (booking.status_id === CANCELLED) return 'brv_label_cancelled'
  if (!isHeldBy(booking, userId)) return 'brv_label_shift_is_no_longer_yours'
  return hasBegun && 'brv_label_shift_has_begun'
}

/** Asks colleagues to take a shift, and follows what becomes of that. */
export function useAsking(props: ChangeRequestProps, type: ChangeType) {
  const { booking_id = 0, notification_id, readonly = false } = props
  const { request_type } = CHANGES[type]
  const { getActiveUserID = 0 } = useUserSettingsContext()
  const { state: search, setters } = useSearch()
  // Keyed by the colleague's id, which is how the rows test whether they are ticked.
  const [selectedTalents, setSelectedTalents] = useFormState<Record<string, AskedCandidate>>({})
  const [takenOff, setTakenOff] = useState<Colleague[]>([])
  const [chosenOfferID, setChosenOfferID] = useState<number | null>(null)

  /** The request that was sent here stays in sight when it has ended. */
  const [booking_change_request_id, setRequestID] = useState(props.booking_change_request_id)

  // Serves twice: to pick the user's own request from those of a booking, and, given a list of
  // one, to tell whether that request is still live.
  const findOwn = (requests: BookingChangeRequest[]) => changeOf(requests, type, getActiveUserID).own
  const loaded = useChangeRequest(
    { ...props, booking_change_request_id },
    (booking) => booking && findOwn(changeRequestsOf(booking)),
  )
  // Nobody is added to a request that has been rejected or taken back: the next one is new, and everybody can be asked again.
  const request = loaded.request && !isAvailableForChange(loaded.request) ? loaded.request : null
  /** What can still be changed of it. After that, whoever gave the shift away reads here how it ended. */
  const live = request && findOwn([request])
  // True when there is a request that is no longer live, or a live one that has somebody assigned.
  // Without a request it is false, so colleagues can be ticked for a new one.
  const isSettled = Boolean(request && (!live || isRequestAssigned(live)))
  /** Why the shift can't be passed on any more, though it could when the news came that led here. */
  const obstacle = !request && loaded.booking && obstacleTo(loaded.booking, getActiveUserID, loaded.hasBegun)

  // The previous rows stay while a new keyword is being looked up, so the list doesn't empty
  // between searches. A page that is read alone asks for no colleagues.
  const colleagues = queries.shiftsChangeService.useGetShiftRequestsTalents(
    { search: search.keyword, extraParams: { booking_id, request_type } },
    { ...READ_OFTEN, enabled: !readonly, placeholderData: keepPreviousData },
  )
  // The rows already on the request are taken out of the ticks below: with 4 and 9 ticked and 4
  // asked, just 9 is chosen and the count is 1.
  const asked = request?.booking_change_request_users ?? []
  /** Without whoever was asked though no answer came. */
  const chosen = Object.values(selectedTalents).filter(({ id }) => !asked.some((row) => row.adopter_user_id === id))

  const send = mutations.shiftsChangeService.useSendShiftChangeRequests()
  const add = mutations.shiftsChangeService.useAddToShiftRequests()
  const actioned = mutations.notifications.useMarkAsActioned()
  const actions = useChangeRequestActions()

  // Adds to the live request if there is one, otherwise creates a new one. The ticks are cleared
  // after a success alone, and by the selection as it was at the press: if 4 and 9 were sent and
  // 12 was ticked meanwhile, 12 stays.
  const handleSendRequest = () => {
    const users = chosen.map(({ id }) => ({ adopter_user_id: id }))
    // Who was ticked since is asked next.
    const clear = () =>
      setSelectedTalents((selected) =>
        Object.fromEntries(Object.entries(selected).filter(([key]) => !(key in selectedTalents))),
      )
    if (live) return helpers.submit(add, { id: live.id, users }, { onSuccess: clear })
    const request = {
      booking_id,
      requester_user_id: getActiveUserID,
      request_type,
      booking_change_request_users: users,
    }
    // Keeping the new id makes useChangeRequest load this very request from the next render on.
    return helpers.submit(send, request, {
      onSuccess({ data }) {
        clear()
        setRequestID(data?.booking_change_request?.id)
      },
    })
  }

  // The colleague is looked up before the call, while the entry is still among those asked. Once
  // the removal succeeds, takenOff supplies the row that the request no longer does.
  function handleRemoveTalent(adopter_user_id: number) {
    if (!live) return
    const colleague = asked.find((entry) => entry.adopter_user_id === adopter_user_id)?.adopter_user
    return actions.removeTalentFromShiftRequests(
      { booking_change_request_id: live.id, users: [{ adopter_user_id }] },
      { onSuccess: () => colleague && setTakenOff((others) => [...others, colleague]) },
    )
  }

  /** What led here waits for no other action. */
  const settled = {
    onSuccess() {
      setChosenOfferID(null)
      if (notification_id) actioned.mutate(notification_id)
    },
    goOn: notification_id ? goBack : undefined,
  }

  // Taken from the loaded request, so the offers of one that has ended remain readable.
  const offers = loaded.request ? getRequestCounterOffers(loaded.request) : []
  const isAccepted = ({ adopter_user_id }: ChangeRequestUser) => adopter_user_id === request?.assigned_user_id

  // The request in this result comes from the spread and may have ended, while the local one of
  // that name is null in that case. Callers therefore check its status themselves or go by live.
  return {
    ...loaded,
    states: {
      live,
      isSettled,
      obstacle,
      isBusy: Boolean(live && actions.isBusy(live.id)),
      selectedTalents,
      numberOfChosen: chosen.length,
      searchText: search.searchText,
    },
    memos: {
      candidates: colleagues.data
        ? candidatesOf({ colleagues: colleagues.data.list, asked, takenOff, keyword: search.keyword })
        : [],
      offers,
      chosenOffer: isSettled ? offers.find(isAccepted) : offers.find(({ id }) => id === chosenOfferID),
    },
    apis: { colleagues },
    events: {
      handleSendRequest,
      handleSearchText: setters.setSearchText,
      handleUpdateMultipleItems: (talent: AskedCandidate) =>
        setSelectedTalents((selected) => helpers.handleMultipleItemsSelection(talent, selected)),
      // A second tap on the chosen offer undoes the choice: with 5 chosen, tapping 5 gives null
      // and tapping 8 gives 8.
      handleUpdateSingleItems: ({ id }: ChangeRequestUser) => setChosenOfferID((chosen) => (chosen === id ? null : id)),
      handleRemoveTalent,
      /** `offered`: all that the colleague gives in return. */
      handleApproveAndSwap: (offer: ChangeRequestUser, offered: Booking) =>
        live &&
        actions.acceptBookingChangeRequest(
          {
            request_id: live.id,
            assigned_user_id: offer.adopter_user_id,
            shown: loaded.booking && changeOfHands(live, [loaded.booking, offered]),
            original_talent: offer.adopter_user?.name,
            selectedUserOffer: offer,
          },
          settled,
        ),
      // Takes the colleague off the request instead of declining the request as a whole, so the
      // others who were asked stay on it.
      handleDeclineSwap: ({ adopter_user_id }: ChangeRequestUser) =>
        live &&
        actions.removeTalentFromShiftRequests(
          { booking_change_request_id: live.id, users: [{ adopter_user_id }] },
          settled,
        ),
      // Goes by way of a dialog, and the page is left through goOn, not directly after the press.
      handleWithdraw: () => live && actions.shiftSwapTransferWithdrawWithDialog(live.id, type, { goOn: goBack }),
    },
  }
}

export type Asking = ReturnType<typeof useAsking>
