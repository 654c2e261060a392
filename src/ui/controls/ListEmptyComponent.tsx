import { View } from 'react-native'
import { useT } from '@/i18n'
import { Text } from './Text'

/** What a list without rows says once it has loaded. */
export function ListEmptyComponent() {
  const t = useT()
  return (
    <View>
      <Text size="size5" weight="medium" color="default" align="center" text={t('no_result')} />
    </View>
  )
}
