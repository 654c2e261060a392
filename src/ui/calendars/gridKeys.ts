import type { ViewProps } from 'react-native'

/** For buttons in rows: the arrow keys lead from one to the next. Phones have none. */
export const gridKeys = (_onLeave?: (step: -1 | 1) => boolean): ViewProps => ({})
