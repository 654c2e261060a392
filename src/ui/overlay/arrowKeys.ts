import type { ViewProps } from 'react-native'

/** For a list of choices: the arrow keys lead from one to the next. Phones have none. */
export const arrowKeys: ViewProps = {}
