import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Text } from '../controls/Text'

/** Controls of one kind under their heading. */
export const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={{ gap: 12 }}>
    <Text accessibilityRole="header" size="size4" weight="bold" color="blue5" text={title} />
    {children}
  </View>
)
