import { KeyboardAwareScrollView } from '@/platform/keyboard'
import { TalentPools } from './TalentPools'

/** The pools on a page of their own. */
export const BookingFormTalentPool = () => (
  <KeyboardAwareScrollView contentContainerStyle={{ padding: 16 }}>
    <TalentPools />
  </KeyboardAwareScrollView>
)
