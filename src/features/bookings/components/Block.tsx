import type { ReactNode } from 'react'
import { View } from 'react-native'
import { globalStyles } from '@/ui'
import { Item } from './Item'

/** A card of the booking sheet: a heading with its rows. */
export const Block = ({ heading, children }: { heading?: string; children?: ReactNode }) => (
  <View style={[globalStyles.bgWhite, globalStyles.padding16, globalStyles.marginTop8]}>
    {heading ? <Item type="heading" label={heading} /> : null}
    {children}
  </View>
)
