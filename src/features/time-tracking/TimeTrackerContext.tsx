// Where the check-in sheet lives: beside all screens, for as long as a talent is signed in. It comes with the app's
// start, so it holds nothing else; what the tracker can do is in `useTimeTrackerContext`.
import { createContext, lazy, Suspense, useState, type ComponentType, type ReactNode, type Ref } from 'react'
import { useAppMode } from '@/api/client/currentUser'
import { useUserSettingsContext } from '@/api/client/userSettings'
import type { Timesheet } from '@/api/timesheets'

/** Opens to begin a shift, or to end the one that it is given. */
export type CheckInSheet = { open: (ending?: Timesheet) => void }

export const TimeTrackerContext = createContext<CheckInSheet>({ open: () => {} })

const loadSheet = async (): Promise<{ default: ComponentType<{ handle: Ref<CheckInSheet> }> }> => {
  try {
    return { default: (await import('./check-in/CheckInModal')).CheckInModal }
  } catch {
    // Only a browser without a connection gets here.
    return { default: () => null }
  }
}

const CheckInModal = lazy(loadSheet)

/** The sheet comes a moment after the app: for who is faster it opens then. */
function makeOpener() {
  let sheet: CheckInSheet | null = null
  let openLate: (() => void) | null = null
  return {
    open(ending?: Timesheet) {
      if (sheet) sheet.open(ending)
      else openLate = () => sheet?.open(ending)
    },
    handle(next: CheckInSheet | null) {
      sheet = next
      if (!sheet) return
      openLate?.()
      openLate = null
    },
  }
}

export function Provider({ children }: { children: ReactNode }) {
  const { isTalent, getActiveUserID } = useUserSettingsContext()
  const { data: mode } = useAppMode()
  const [opener] = useState(makeOpener)
  return (
    <TimeTrackerContext value={opener}>
      {children}
      {isTalent ? (
        <Suspense fallback={null}>
          <CheckInModal key={`${mode} ${getActiveUserID}`} handle={opener.handle} />
        </Suspense>
      ) : null}
    </TimeTrackerContext>
  )
}
