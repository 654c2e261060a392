import { useState } from 'react'
import { ScrollView } from 'react-native'
import { globalStyles, Input } from '@/ui'
import { ColorChoice } from './ColorChoice'
import { useDemoButton } from './useDemoButton'
import { Workforce } from './Workforce'

/** Fixed content: a position to set up. Nothing is saved. */
export function NewPositionPage() {
  const [title, setTitle] = useState('')
  useDemoButton('Save')
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={globalStyles.container} contentContainerStyle={PAGE}>
      <Input label="Title" value={title} onChangeText={setTitle} />
      <ColorChoice />
      <Workforce />
    </ScrollView>
  )
}

const PAGE = { padding: 16, gap: 20 }
