import { View } from 'react-native'
import { useT } from '@/i18n'
import { Text } from '@/ui/controls/Text'

/** Fills the screen with one line while something is awaited. */
export function Loading({ text }: { text?: string }) {
  const t = useT()
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
      <Text size="size5" text={text ?? t('Please wait...')} />
    </View>
  )
}
