/*
 * Puts a title box, the colour choice and the workforce boxes on one page, with a Save link in the
 * header. Only the title is held here; the other two keep their own state, out of this page's
 * reach.
 */
import { useState } from 'react'
import { globalStyles, HeaderLink, Input, Page, tellExample, useHeaderRight } from '@/ui'
import { ColorChoice } from './ColorChoice'
import { Workforce } from './Workforce'

/** Fixed content: a position to set up. Nothing is saved. */
export function NewPositionPage() {
  const [title, setTitle] = useState('')
  useHeaderRight(<HeaderLink text="Save" onPress={tellExample} />)
  return (
    <Page contentContainerStyle={globalStyles.gap20}>
      <Input label="Title" value={title} onChangeText={setTitle} />
      <ColorChoice />
      <Workforce />
    </Page>
  )
}
