/*
 * Shows the colour and the workforce of a position that arrives in the route's params, and names
 * the screen after it. The params only give the children their first values; what is changed
 * afterwards stays in the children.
 */
import { useLayoutEffect } from 'react'
import type { ScreenProps } from '@/app/routes'
import { globalStyles, HeaderLink, Page, tellExample, useHeaderRight } from '@/ui'
import { ColorChoice } from './ColorChoice'
import { Workforce } from './Workforce'

/** Fixed content: a position to change. Nothing is saved. */
export function PositionSettings({ navigation, route }: ScreenProps<'Position Settings'>) {
  // Without params all three are undefined, and the children fall back on their own defaults,
  // '#fff' and an empty list.
  const { position, assignedColor, workforceNeedPerDay } = route.params ?? {}
  useHeaderRight(<HeaderLink text="Save" onPress={tellExample} />)
  // A layout effect runs before the screen is painted, so the general title doesn't flash up
  // first.
  useLayoutEffect(() => {
    if (position) navigation.setOptions({ title: `${position} Settings` })
  }, [navigation, position])
  return (
    <Page contentContainerStyle={globalStyles.gap20}>
      <ColorChoice initial={assignedColor} />
      <Workforce needed={workforceNeedPerDay} />
    </Page>
  )
}
