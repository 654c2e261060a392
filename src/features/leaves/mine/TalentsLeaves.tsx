/*
 * Puts together the screen of a talent's leave: quota rings on top, two tabs of requests below,
 * and the form and the details panel over them. The allocation query lives here, because the rings
 * show it and both tabs read it anew when they refresh. A pressed row puts its request into state,
 * which opens the details, and closing them sets it back to null.
 */
import { useLayoutEffect, useState } from 'react'
import { queries, useUserSettingsContext } from '@/api'
import { READ_OFTEN } from '@/api/client/factory'
import type { HolidayRequest } from '@/api/holidays'
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { FloatingCircleButton, globalStyles, HeaderLeft, ListPage, TabBar, TabPage, useSheet } from '@/ui'
import { ApplyLeaveForm } from '../request/ApplyLeaveForm'
import { HistoricLeaves } from './HistoricLeaves'
import { LeavesDetails } from './LeavesDetails'
import { PendingLeaves } from './PendingLeaves'
import { ProgressHeader } from './ProgressHeader'
import type { LeavesTab } from './rules'

/** A talent's own leave: what is left of it, and every request. */
export function TalentsLeaves({ navigation, route }: ScreenProps<'TalentLeaves'>) {
  const t = useT()
  const { getActiveUserID: talent_id } = useUserSettingsContext()
  const allocation = queries.holidays.useFetchHolidayAllocation({ talent_id }, READ_OFTEN)
  // Empty while the query loads as well as when no quotas exist. In both cases the button that
  // opens the form stays hidden.
  const leaveTypes = allocation.data?.list ?? []
  const [tab, setTab] = useState<LeavesTab>('active')
  const [request, setRequest] = useState<HolidayRequest | null>(null)
  const form = useSheet()

  const backRoute = route.params?.backRoute
  // Runs before the screen is painted, so the default header button doesn't flash first. Without a
  // `backRoute` the header is left as the navigator made it.
  useLayoutEffect(() => {
    if (backRoute) navigation.setOptions({ headerLeft: () => <HeaderLeft backRoute={backRoute} /> })
  }, [navigation, backRoute])

  // `setRequest` can be passed as it is, since a row calls it with the request alone.
  const handlers = { refetchLeaveTypes: allocation.refetch, openDetailsModal: setRequest }
  return (
    <ListPage style={globalStyles.bgWhite}>
      <ProgressHeader data={leaveTypes} query={allocation} />
      <TabBar
        tabs={[
          { key: 'active', title: t('brv_label_active') },
          { key: 'historic', title: t('Historic') },
        ]}
        selected={tab}
        onSelect={setTab}
      />
      <TabPage isShown={tab === 'active'}>
        <PendingLeaves {...handlers} />
      </TabPage>
      <TabPage isShown={tab === 'historic'}>
        <HistoricLeaves {...handlers} />
      </TabPage>
      {leaveTypes.length ? <FloatingCircleButton onPressEvent={() => form.open()} /> : null}
      <ApplyLeaveForm reference={form.reference} />
      <LeavesDetails request={request} onClose={() => setRequest(null)} />
    </ListPage>
  )
}
