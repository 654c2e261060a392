/*
 * Puts the header, the tab bar and three tab pages on one screen. The active tab and the supplier
 * filter live in the shared context, and the route may preset both through its params. The
 * interviews page needs the booking itself, so it shows the state of the booking's query until
 * there is one.
 */
import { useEffect } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { globalStyles, TabBar, TabPage } from '@/ui'
import { InterviewsTab } from '../interviews/InterviewsTab'
import { Missing } from '../Missing'
import { BookingProposalHeader } from './BookingProposalHeader'
import { useBookingProposalsContext, useProposedBooking } from './BookingProposalsContext'
import { HiredTab, ProposalsTab } from './ProposalsList'

/**
 * The position is the tab's number: a route that names 'interviews' sets activeTab to 1. The pages
 * below compare with fixed numbers, so a new order here must be followed there.
 */
const TABS = ['proposals', 'interviews', 'hired'] as const

/** The proposals for a marketplace booking: all of them, the interviews, and who was hired. */
export function BookingProposals({ route }: ScreenProps<'BookingProposals'>) {
  const t = useT()
  const { top } = useSafeAreaInsets()
  const { states, setters, filter } = useBookingProposalsContext()
  const { booking, canDecide, query } = useProposedBooking()
  const { setSelectedSupplier } = filter.setters
  const { setActiveTab } = setters
  const { filter: given, tab } = route.params
  const supplier = given?.selectedSupplier

  // The screens on one booking share its list: whoever narrows it to a supplier leaves it as it was.
  useEffect(() => {
    if (!supplier) return
    setSelectedSupplier(supplier)
    // Runs when the screen goes away, and also before another supplier from the route is applied.
    return () => setSelectedSupplier(null)
  }, [supplier, setSelectedSupplier])

  useEffect(() => {
    // Without a tab in the route the shared activeTab stays as it is, which is 0 at first.
    if (tab) setActiveTab(TABS.indexOf(tab))
  }, [tab, setActiveTab])

  return (
    <View style={[globalStyles.container, globalStyles.bgWhite, { paddingTop: top }]}>
      <BookingProposalHeader />
      <TabBar
        tabs={TABS.map((name, key) => ({ key, title: t(`brv_label_${name}`) }))}
        selected={states.activeTab}
        onSelect={setActiveTab}
      />
      <View style={globalStyles.container}>
        <TabPage isShown={states.activeTab === 0}>
          <ProposalsTab />
        </TabPage>
        <TabPage isShown={states.activeTab === 1}>
          {booking ? <InterviewsTab booking={booking} isReadOnly={!canDecide} /> : <Missing query={query} />}
        </TabPage>
        <TabPage isShown={states.activeTab === 2}>
          <HiredTab />
        </TabPage>
      </View>
    </View>
  )
}
