// Where the check-in sheet lives: beside all screens, for as long as a talent is signed in. It comes with the app's
// start, so it holds nothing else; what the tracker can do is in `useTimeTrackerContext`.
import { createContext, lazy, Suspense, useRef, type ComponentType, type ReactNode, type Ref } from 'react'
import { useUserSettingsContext } from '@/api/client/userSettings'
import type { Timesheet } from '@/api/timesheets'

/** Opens to begin a shift, or to end the one that it is given. */
export type CheckInSheet = { open: (ending?: Timesheet) => void }

export const TimeTrackerContext = createContext<{ current: CheckInSheet | null }>({ current: null })

const loadSheet = async (): Promise<{ default: ComponentType<{ handle: Ref<CheckInSheet> }> }> => {
  try {
    return { default: (await import('./check-in/CheckInModal')).CheckInModal }
  } catch {
    // Only a browser without a connection gets here.
    return { default: () => null }
  }
}

const CheckInModal = lazy(loadSheet)

export function Provider({ children }: { children: ReactNode }) {
  const { isTalent, getActiveUserID } = useUserSettingsContext()
  const sheet = useRef<CheckInSheet>(null)
  return (
    <TimeTrackerContext value={sheet}>
      {children}
      {isTalent ? (
        <Suspense fallback={null}>
          <CheckInModal key={getActiveUserID} handle={sheet} />
        </Suspense>
      ) : null}
    </TimeTrackerContext>
  )
}
