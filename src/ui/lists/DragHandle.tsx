import { createContext, use } from 'react'
import { AccessibilityInfo, View } from 'react-native'
import { useT } from '@/i18n'
import { LineIcon } from '../controls/LineIcon'
import { attempt } from '../controls/lock'
import { useTheme } from '../theme/ThemeContext'
import type { Step } from './DragArea.shared'

/** Where a row stands in its list, and how it goes elsewhere without being dragged. */
export type RowPlace = { index: number; count: number; canStep: (by: Step) => boolean; step: (by: Step) => void }

/** Given by the list to each of its rows, on phones. In the browser the arrow keys do this. */
export const RowPlaceContext = createContext<RowPlace | null>(null)

const STEPS = [
  { name: 'up', label: 'Move up', by: -1 },
  { name: 'down', label: 'Move down', by: 1 },
] as const

/** The sign that a row can be dragged. Screen readers move the row from here; `name` tells them which one it is. */
export function DragHandle({ name }: { name: string }) {
  const t = useT()
  const { gray3 } = useTheme().colors.palettes
  const place = use(RowPlaceContext)
  const steps = STEPS.filter(({ by }) => place?.canStep(by))
  const icon = <LineIcon name="drag-handle" color={gray3} />
  if (!place || !steps.length) return icon

  const placeAfter = (by: number) => t('{place} of {count}', { place: place.index + 1 + by, count: place.count })

  function move(action: string) {
    const step = steps.find((each) => each.name === action)
    if (!step) return
    attempt(() => place?.step(step.by))
    AccessibilityInfo.announceForAccessibility(placeAfter(step.by))
  }

  return (
    <View
      accessible
      accessibilityLabel={t('Place of {name}', { name })}
      accessibilityValue={{ text: placeAfter(0) }}
      accessibilityActions={steps.map((step) => ({ name: step.name, label: t(step.label) }))}
      onAccessibilityAction={({ nativeEvent }) => move(nativeEvent.actionName)}
    >
      {icon}
    </View>
  )
}
