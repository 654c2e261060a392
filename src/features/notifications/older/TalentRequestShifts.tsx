/*
 * Shows requests to swap or transfer shifts, split over a tab for those still waiting and one for
 * the rest. One query feeds both tabs, and `isWaiting` divides its result. For each row
 * `onCheckSwapInfo` works out from the kind of request, its state and the user whether there is a
 * page to open, and which.
 */
import { useState } from 'react'
import { View, type ViewStyle } from 'react-native'
import { queries, useUserSettingsContext } from '@/api'
import type { ShiftChangeRequest } from '@/api/olderSwapsAndTransfers'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { Button, ListEmptyComponent, NothingHere, QueryList, Spinner, TabBar, TabPage, Text } from '@/ui'
import { getPendingSwapUsers, getStatusValue, isRequester, isWaiting, requestType } from './shiftRequests'
import { TalentRequestShiftsItem } from './TalentRequestShiftsItem'

type Tab = 'pending' | 'handled'

/** Shifts that the talent wants to swap or hand over, and those of colleagues who ask the talent. */
export function TalentRequestShifts() {
  const t = useT()
  const query = queries.olderSwapsAndTransfers.useFetchSwapRequest()
  const [tab, setTab] = useState<Tab>('pending')
  // The order matters: `data` is also missing during the first load, so testing it first would
  // show the empty page instead of the spinner.
  if (query.isLoading) return <Spinner />
  // Covers an empty list as well as a load that ended without data. The tabs are left out
  // altogether then.
  if (!query.data?.length) return <Nothing query={query} />

  // The second filter is the exact opposite of the first, so a request stands in one tab and never
  // in both. A state that isn't known, such as 7, counts as not waiting and lands under handled.
  const tabs = [
    { key: 'pending' as const, title: t('brv_label_pending'), requests: query.data.filter(isWaiting) },
    { key: 'handled' as const, title: t('Handled'), requests: query.data.filter((request) => !isWaiting(request)) },
  ]
  return (
    <>
      <TabBar tabs={tabs} selected={tab} onSelect={setTab} />
      {tabs.map(({ key, requests }) => (
        <TabPage key={key} isShown={key === tab}>
          <Requests query={query} requests={requests} />
        </TabPage>
      ))}
    </>
  )
}

type Query = ReturnType<typeof queries.olderSwapsAndTransfers.useFetchSwapRequest>

/**
 * For when there are no requests at all; `NoneHere` is for one empty tab while the other has some.
 */
function Nothing({ query }: { query: Query }) {
  const t = useT()
  return (
    <ListEmptyComponent query={query}>
      <View style={styles.nothing}>
        <Text weight="bold" color="gray4" align="center" text={t('No shift request\navailable.')} />
        <Button newDesignStytem size="small" title={t('brv_label_refresh')} onPress={() => query.refetch()} />
      </View>
    </ListEmptyComponent>
  )
}

/**
 * `onCheckSwapInfo` is called while rendering and returns the handler, or undefined, which makes
 * the row impossible to press.
 */
function Requests({ query, requests }: { query: Query; requests: ShiftChangeRequest[] }) {
  const { getActiveUserID: userId } = useUserSettingsContext()
  return (
    <QueryList
      query={query}
      data={requests}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <TalentRequestShiftsItem item={item} onPress={onCheckSwapInfo(item, userId)} />}
      ListEmptyComponent={<NoneHere />}
    />
  )
}

function NoneHere() {
  const t = useT()
  return (
    <NothingHere
      title={t('No shift request found')}
      text={t('For now, there is no shift request from anyone 🙂, Keep visit to update with latest shift requests')}
      style={{ paddingHorizontal: 32, paddingTop: 120 }}
    />
  )
}

/** Opens the page on which the request is answered; nothing where the user has nothing to answer. */
function onCheckSwapInfo(request: ShiftChangeRequest, userId?: number) {
  const kind = requestType(request)
  // A transfer opens its page whatever its state and whoever reads it; the checks below concern
  // swaps.
  if (kind === 'transfer') return () => navigate('SelectTransferShiftOffer', { transfer_info: request })
  const currentUserIsTheRequester = isRequester(request, userId)
  const pendingSwaps = getPendingSwapUsers(request)
  const info = { swap_info: request, pendingSwaps, currentUserIsTheRequester }
  // The requester has something to answer once a colleague has offered a shift, the colleague as
  // long as the request is pending. A requester with state 6 but no offers gets undefined; with
  // one offer, "AcceptShiftOffer" opens.
  const canAnswer = currentUserIsTheRequester
    ? pendingSwaps.length > 0
    : getStatusValue(request.status_id) === 'pending'
  // An unknown kind of request gets this far too and is stopped here.
  if (kind !== 'swap' || !canAnswer) return undefined
  return () => navigate(currentUserIsTheRequester ? 'AcceptShiftOffer' : 'SendSwapShiftOffer', info)
}

const styles = {
  nothing: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
} satisfies Record<string, ViewStyle>
