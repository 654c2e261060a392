/*
 * Draws a single translated label in the middle of the screen, without state or data.
 */
import { View } from 'react-native'
import { useT } from '@/i18n'
import { globalStyles, Text } from '@/ui'

/** Stands where messages might be. */
export function Messages() {
  const t = useT()
  return (
    <View style={[globalStyles.container, globalStyles.center]}>
      <Text size="size5" color="default" text={t('brv_label_messages')} />
    </View>
  )
}
