/*
 * Shows the signed-in talent's header with service names and rating, above the tabs of their
 * profile. The names come from the talent's department records: a record without its service is
 * skipped, and repeats go by id before the names are looked up. The provider and the tabs are both
 * given the user's id.
 */
import { View } from 'react-native'
import { useUserSettingsContext } from '@/api'
import { uniqueById } from '@/api/helpers/uniqueById'
import { useT } from '@/i18n'
import { globalStyles } from '@/ui'
import { namesOf } from '../rules'
import { Provider } from '../TalentItemInfoContext'
import { TalentProfileTabs } from '../TalentProfileTabs'
import { TalentSummary } from '../TalentSummary'
import { UserHeader } from './UserHeader'

/** What a talent's managers see of them, and the talent too. */
export function TalentProfile() {
  const t = useT()
  const { getActiveUser: user } = useUserSettingsContext()
  if (!user) return null
  // Offered in several departments, a service is listed once.
  const services = uniqueById((user.department_talent_services ?? []).flatMap(({ service }) => service ?? []))
  return (
    <Provider id={user.id}>
      <View style={globalStyles.container}>
        <UserHeader currentUser={user}>
          <TalentSummary services={namesOf(services, t)} rating={user.average_feedback_rating} />
        </UserHeader>
        <TalentProfileTabs id={user.id} documentsTitle={t('brv_label_documents')} />
      </View>
    </Provider>
  )
}
