/*
 * Shows the triggers inside a profile tab, where pulling down fetches them again. The save button
 * appears only once they are loaded and differ from what was read, so it goes away when a change
 * is taken back by hand. `handleSubmit` gets no callback here, which keeps the user on the tab
 * after saving.
 */
import { RefreshControl } from 'react-native'
import { useT } from '@/i18n'
import { Button, Footer, globalStyles, Page, usePull } from '@/ui'
import { Triggers } from './Triggers'
import { useLeaveTrigger } from './useLeaveTrigger'

/** The tab "Leaves" of a talent's profile: who is told when the talent is away often. */
export function TabLeaves({ id }: { id: number }) {
  const t = useT()
  const triggers = useLeaveTrigger({ talentId: id })
  const pull = usePull(triggers.apis.query.refetch)
  const { isLoaded, isChanged, createLeaveLoading } = triggers.state
  return (
    <Page
      refreshControl={<RefreshControl {...pull} />}
      footer={
        isLoaded && isChanged ? (
          <Footer>
            <Button
              newDesignStytem
              title={t('brv_label_save_changes')}
              loading={createLeaveLoading}
              containerStyle={globalStyles.width100}
              onPress={() => triggers.eventHandlers.handleSubmit()}
            />
          </Footer>
        ) : null
      }
    >
      <Triggers triggers={triggers} vacationTitle={t('brv_label_vacation_leave_settings')} />
    </Page>
  )
}
