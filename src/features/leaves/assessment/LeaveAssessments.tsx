import { Provider } from './LeaveAssesmentsContext'
import { LeaveAssessmentsMain } from './LeaveAssessmentsMain'

/** Which talents of the department are away, month by month. */
export const LeaveAssessments = () => (
  <Provider>
    <LeaveAssessmentsMain />
  </Provider>
)
