import { useState } from 'react'
import { globalStyles, Input, Page } from '@/ui'
import { ColorChoice } from './ColorChoice'
import { useDemoButton } from './useDemoButton'
import { Workforce } from './Workforce'

/** Fixed content: a position to set up. Nothing is saved. */
export function NewPositionPage() {
  const [title, setTitle] = useState('')
  useDemoButton('Save')
  return (
    <Page contentContainerStyle={globalStyles.gap20}>
      <Input label="Title" value={title} onChangeText={setTitle} />
      <ColorChoice />
      <Workforce />
    </Page>
  )
}
