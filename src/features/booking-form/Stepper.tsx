/*
 * Splits a thin row in two by flex: the steps done and those left.
 */
import { View } from 'react-native'
import { theme } from '@/ui'

/**
 * `step` runs from 0 to `totalSteps`: step 1 of 4 gives the parts flex 1 and 3, while more than 4
 * would make the rest negative.
 */
type StepperProps = { height?: number; step: number; totalSteps: number }

/** How far the form is, as a thin line below the header. */
export const Stepper = ({ height = 2, step, totalSteps }: StepperProps) => (
  <View
    role="progressbar"
    aria-label={`${step}/${totalSteps}`}
    aria-valuenow={step}
    aria-valuemin={0}
    aria-valuemax={totalSteps}
    style={{ flexDirection: 'row', height }}
  >
    <View style={{ flex: step, backgroundColor: palettes.blue3 }} />
    <View style={{ flex: totalSteps - step, backgroundColor: background.default }} />
  </View>
)

const { palettes, background } = theme.colors
