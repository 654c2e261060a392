import { Card, globalStyles } from '@/ui'
import { UserPools } from './UserPools'

/** The pools of a booking, to which those of other departments can be added. */
export const TalentPools = () => (
  <Card.CardWrapper style={globalStyles.paddingHorizontal12}>
    <UserPools allowPoolCreation />
  </Card.CardWrapper>
)
