// Vector shapes. The browser draws them by itself: no library needs to load.
import { createElement, type SVGProps } from 'react'

export const Svg = 'svg'

type CircleProps = Omit<SVGProps<SVGCircleElement>, 'style'> & { style?: unknown; collapsable?: boolean }

/** Without what the framework adds to all that it animates: the browser's own elements don't take it. */
export const Circle = ({ style, collapsable, ...props }: CircleProps) => createElement('circle', props)
