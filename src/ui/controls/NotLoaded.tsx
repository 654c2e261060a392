import { StyleSheet, View } from 'react-native'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import { Button, type ButtonProps } from './Button'
import { Text } from './Text'

type NotLoadedProps = {
  /** What the request failed with. */
  error?: unknown
  onReload: () => unknown
  /** For a place that can't be left otherwise. */
  wayOut?: Pick<ButtonProps, 'title' | 'onPress'>
}

/** Stands in place of what couldn't be had: says why, and offers to try again. */
export function NotLoaded({ error, onReload, wayOut }: NotLoadedProps) {
  const t = useT()
  return (
    <View style={styles.content}>
      <View role="alert">
        <Text size="size5" weight="medium" color="default" align="center" text={t('This could not be loaded.')} />
        {error ? <Text size="size6" color="light2" align="center" text={messageOf(error)} /> : null}
      </View>
      <Button newDesignStytem type="outline" title={t('Reload')} onPress={onReload} />
      {wayOut ? <Button newDesignStytem type="clear" {...wayOut} /> : null}
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 16 },
})
