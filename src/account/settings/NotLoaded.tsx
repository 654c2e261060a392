import { StyleSheet, View } from 'react-native'
import { useT } from '@/i18n'
import { Button, Spinner, Text } from '@/ui'

type NotLoadedProps = { isLoading: boolean; onReload: () => unknown }

/** Stands in place of settings that are on their way, or that couldn't be had. */
export function NotLoaded({ isLoading, onReload }: NotLoadedProps) {
  const t = useT()
  if (isLoading) return <Spinner />
  return (
    <View style={styles.content}>
      <Text role="alert" size="size5" color="default" align="center">
        {t('The settings could not be loaded.')}
      </Text>
      <Button newDesignStytem title={t('Reload')} onPress={onReload} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 16 },
})
