import { RefreshControl, ScrollView, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Button, globalStyles, usePull } from '@/ui'
import { Triggers } from './Triggers'
import { useLeaveTrigger } from './useLeaveTrigger'

/** The tab "Leaves" of a talent's profile: who is told when the talent is away often. */
export function TabLeaves({ id }: { id: number }) {
  const t = useT()
  const triggers = useLeaveTrigger({ talentId: id })
  const pull = usePull(triggers.apis.query.refetch)
  const { isLoaded, isChanged, createLeaveLoading } = triggers.state
  return (
    <View style={globalStyles.container}>
      <ScrollView contentContainerStyle={styles.page} refreshControl={<RefreshControl {...pull} />}>
        <Triggers triggers={triggers} vacationTitle={t('brv_label_vacation_leave_settings')} />
      </ScrollView>
      {isLoaded && isChanged ? (
        <Button
          newDesignStytem
          title={t('brv_label_save_changes')}
          loading={createLeaveLoading}
          containerStyle={styles.save}
          onPress={() => triggers.eventHandlers.handleSubmit()}
        />
      ) : null}
    </View>
  )
}

const styles = {
  page: { padding: 16, paddingBottom: 96 },
  save: { position: 'absolute', bottom: 24, left: 16, right: 16 },
} satisfies Record<string, ViewStyle>
