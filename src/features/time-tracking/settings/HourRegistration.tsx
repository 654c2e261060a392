import { TimeRegistration } from './TimeRegistration'
import type { BlockProps } from './useTimeTracker'

/** Talents enter how many hours they worked, without times. */
export const HourRegistration = (block: BlockProps) => <TimeRegistration {...block} info="brv_label_mode_3_info" />
