/*
 * Shows a line with the failure and a link to reload, or a small spinner as long as there is no
 * failure. When it appears is up to the parent; the role lets screen readers announce it.
 */
import { View, type ViewStyle } from 'react-native'
import { messageOf } from '@/api/client/failures'
import { useT } from '@/i18n'
import { globalStyles, Link, SmallSpinner, Text } from '@/ui'

/** Stands above an input that is closed: says why, or that the chat is being opened anew. */
export function OutOfReach({ failure, onReload }: { failure: unknown; onReload: () => void }) {
  const t = useT()
  return (
    <View role="alert" style={styles.line}>
      {failure ? (
        <>
          <Text size="size6" color="default" text={messageOf(failure)} style={{ flexShrink: 1 }} />
          <Link accessibilityRole="button" weight="bold" text={t('Reload')} onPress={onReload} />
        </>
      ) : (
        <SmallSpinner />
      )}
    </View>
  )
}

const styles = {
  line: {
    ...globalStyles.bgDark,
    ...globalStyles.center,
    flexDirection: 'row',
    gap: 16,
    minHeight: 40,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
} satisfies Record<string, ViewStyle>
