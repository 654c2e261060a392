import { StyleSheet, View } from 'react-native'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import { Button } from './Button'
import { Text } from './Text'

type NotLoadedProps = {
  /** What the request failed with. */
  error?: unknown
  onReload: () => unknown
}

/** Stands in place of what couldn't be had: says why, and offers to try again. */
export function NotLoaded({ error, onReload }: NotLoadedProps) {
  const t = useT()
  return (
    <View style={styles.content}>
      <View role="alert">
        <Text size="size5" weight="medium" color="default" align="center" text={t('This could not be loaded.')} />
        {error ? <Text size="size6" color="light2" align="center" text={messageOf(error)} /> : null}
      </View>
      <Button newDesignStytem type="outline" title={t('Reload')} onPress={onReload} />
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 16 },
})
