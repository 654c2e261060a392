import { useLayoutEffect } from 'react'
import { ScrollView } from 'react-native'
import type { ScreenProps } from '@/app/routes'
import { globalStyles } from '@/ui'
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
    <ScrollView keyboardShouldPersistTaps="handled" style={globalStyles.container} contentContainerStyle={PAGE}>
      <ColorChoice initial={assignedColor} />
      <Workforce needed={workforceNeedPerDay} />
    </ScrollView>
  )
}

const PAGE = { padding: 16, gap: 20 }
