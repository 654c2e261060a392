import { useLayoutEffect } from 'react'
import type { ScreenProps } from '@/app/routes'
import { globalStyles, Page } from '@/ui'
import { ColorChoice } from './ColorChoice'
import { useDemoButton } from './useDemoButton'
import { Workforce } from './Workforce'

/** Fixed content: a position to change. Nothing is saved. */
export function PositionSettings({ navigation, route }: ScreenProps<'Position Settings'>) {
  const { position, assignedColor, workforceNeedPerDay } = route.params ?? {}
  useDemoButton('Save')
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
