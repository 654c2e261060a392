import { Card } from '@/ui'
import { UserPools } from './UserPools'

/** The pools of a booking, to which those of other departments can be added. */
export const TalentPools = () => (
  <Card.CardWrapper>
    <UserPools allowPoolCreation />
  </Card.CardWrapper>
)
