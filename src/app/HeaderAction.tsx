import { lazy, Suspense } from 'react'
import { Platform, View } from 'react-native'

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
    <View style={styles.action}>
      <Suspense>
        <Action />
      </Suspense>
    </View>
  )
}

// Phones' headers keep a distance of their own; the browser's has none.
const styles = { action: { marginRight: Platform.OS === 'web' ? 16 : 0 } }
