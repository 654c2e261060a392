/*
 * Lays out the shift, a search field and the list of colleagues, with a button for sending below
 * them. It holds no state of its own: ticks, removals and search text go out through the events of
 * the asking object and come back as its states and candidates. Before the list is drawn, a failed
 * load and then an obstacle to the change each take over the whole page.
 */
import { ScrollView, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { BottomButtons, globalStyles, ListPage, NotLoaded, Page, QueryList, Search, theme } from '@/ui'
import { ApprovalNote, ShiftItem, SwapTransferIndicator, TalentItem } from '../cards'
import type { AskedCandidate } from './candidates'
import type { Asking } from './useAsking'

type RequestsTabProps = {
  asking: Asking
  /** Between the shift and the colleagues. */
  title: string
  isSwapRequest?: boolean
}

/** The shift and the colleagues who may take it: those who were asked, with their answers, and the others. */
export function RequestsTab({ asking, title, isSwapRequest = false }: RequestsTabProps) {
  const t = useT()
  const { states, memos, events, apis } = asking
  const { colleagues } = apis
  // Leaves out whoever is on the request already, so rows that are ticked because they were asked
  // don't bring up the button.
  const number = states.numberOfChosen

  // Whoever was asked stands first: the others wait for them.
  const isAwaited = asking.isLoading && !asking.request

  // Reloads the request and the colleagues together, but hands back the promise of the colleagues
  // alone, so the list waits for that one.
  const refetch = () => {
    void asking.query.refetch()
    return colleagues.refetch()
  }

  // A row passes through three stages. Not asked yet, it can be ticked and unticked; asked, it
  // stays ticked and can be removed while the request is live; with an offered booking it is
  // disabled and can't be removed here.
  const renderItem = ({ item }: { item: AskedCandidate }) => {
    const isAsked = Boolean(item.sent_at)
    const hasOffered = Boolean(item.swappable_booking_id)
    return (
      <TalentItem
        item={item}
        services={item.services}
        checked={isAsked || item.id in states.selectedTalents}
        removeable={Boolean(states.live) && isAsked && !hasOffered}
        disabled={states.isSettled || hasOffered}
        onCheck={events.handleUpdateMultipleItems}
        onRemove={events.handleRemoveTalent}
      />
    )
  }

  // An error takes the page only when there is no request to show: if a later reload fails, the
  // request that was loaded before stays in sight.
  if (asking.query.error && !asking.request && !asking.isLoading) {
    return <NotLoaded error={asking.query.error} onReload={asking.query.refetch} />
  }
  if (states.obstacle) {
    return (
      <Page>
        <ShiftItem {...asking.shift} />
        <SwapTransferIndicator title={t(states.obstacle)} isSwapRequest={isSwapRequest} />
      </Page>
    )
  }
  // While the request is awaited, the list gets no rows and a query that counts as fetching, even
  // if the colleagues are there already. The button is held back as well, since sending before the
  // request is known could start a second one.
  return (
    <ListPage
      footer={
        number && !states.isSettled && !isAwaited ? (
          <BottomButtons
            primaryButtonProps={{
              display: true,
              title: t('brv_label_send_request_to_talent_number', { number }),
              onPress: events.handleSendRequest,
            }}
          />
        ) : null
      }
    >
      {/* However many shifts there are, the colleagues keep their room. */}
      <ScrollView tabIndex={asking.shift.lines ? 0 : undefined} style={styles.shift}>
        <ShiftItem {...asking.shift} />
      </ScrollView>
      <View style={globalStyles.paddingHorizontal16}>
        <SwapTransferIndicator title={title} titleColor="gray4" color={GRAY} isSwapRequest={isSwapRequest} />
        <ApprovalNote request={asking.request} isReading={asking.query.isFetching} />
      </View>
      <Search
        inputProps={{
          value: states.searchText,
          onChangeText: events.handleSearchText,
          placeholder: t('brv_label_search_talent'),
        }}
        searchContainerStyle={globalStyles.paddingHorizontal16}
      />
      <QueryList
        query={{ ...colleagues, refetch, ...(isAwaited && { data: undefined, isFetching: true }) }}
        data={isAwaited ? [] : memos.candidates}
        keyExtractor={({ id }) => String(id)}
        extraData={[states, events]}
        // No row takes presses then, so that the keyboard could not scroll.
        tabIndex={states.isSettled ? 0 : undefined}
        renderItem={renderItem}
      />
    </ListPage>
  )
}

const GRAY = theme.colors.palettes.gray4

/**
 * Without growing, a single card takes just its own height; a long one stops at 30% of the page
 * and scrolls inside.
 */
const styles = {
  shift: { flexGrow: 0, flexShrink: 0, maxHeight: '30%', marginTop: 16, paddingHorizontal: 16 },
} satisfies Record<string, ViewStyle>
