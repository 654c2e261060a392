import { useUserSettingsContext } from '@/api'
import { CustomerProfile } from './CustomerProfile'
import { TalentProfile } from './TalentProfile'

/** The user's own profile. */
export const Profile = () => (useUserSettingsContext().isTalent ? <TalentProfile /> : <CustomerProfile />)
