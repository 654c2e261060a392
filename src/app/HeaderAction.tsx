import { lazy, Suspense } from 'react'

const load = () => import('./HeaderActions')

const ACTIONS = {
  SaveButton: lazy(async () => ({ default: (await load()).SaveButton })),
  AddButton: lazy(async () => ({ default: (await load()).AddButton })),
  StatisticsFilter: lazy(async () => ({ default: (await load()).StatisticsFilter })),
  PeriodFilter: lazy(async () => ({ default: (await load()).PeriodFilter })),
}

/** A header button that is loaded with the page it stands on. */
export function HeaderAction({ name }: { name: keyof typeof ACTIONS }) {
  const Action = ACTIONS[name]
  return (
    <Suspense>
      <Action />
    </Suspense>
  )
}
