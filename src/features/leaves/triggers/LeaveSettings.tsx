/*
 * Puts a talent's triggers on a page of their own, with a save button that stays in the footer. It
 * is disabled until the triggers are loaded and while there are none, but doesn't ask whether
 * anything was changed. `goBack` is handed to `handleSubmit`, which calls it after saving only if
 * this page is still in front.
 */
import type { ScreenProps } from '@/app/routes'
import { useT } from '@/i18n'
import { goBack } from '@/platform/navigation'
import { Button, Footer, globalStyles, Page } from '@/ui'
import { Triggers } from './Triggers'
import { useLeaveTrigger } from './useLeaveTrigger'

/** Who is told when a talent is away often. Leads back once it is saved. */
export function LeaveSettings({ route }: ScreenProps<'Leave settings'>) {
  const t = useT()
  const triggers = useLeaveTrigger({ talentId: route.params.talentId })
  const { isLoaded, leaveSettings, createLeaveLoading } = triggers.state
  return (
    <Page
      footer={
        <Footer>
          <Button
            newDesignStytem
            title={t('brv_label_save_changes')}
            loading={createLeaveLoading}
            disabled={!isLoaded || !leaveSettings.length}
            containerStyle={globalStyles.width100}
            onPress={() => triggers.eventHandlers.handleSubmit(goBack)}
          />
        </Footer>
      }
    >
      <Triggers triggers={triggers} vacationTitle={`${t('brv_label_vacation')} ${t('brv_label_leave_settings')}`} />
    </Page>
  )
}
