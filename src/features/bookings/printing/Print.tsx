/*
 * A button that hands finished HTML to `printPage` when pressed. The markup goes there as it is,
 * so text in it must have been escaped by whoever built it.
 */
import type { StyleProp, ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { printPage } from '@/platform/printing'
import { Button, globalStyles, theme } from '@/ui'

/** Sends a page of HTML to the system's print dialog. */
export function Print({ html, style }: { html: string; style?: StyleProp<ViewStyle> }) {
  const t = useT()
  return (
    <Button
      newDesignStytem
      type="outline"
      title={t('brv_label_print')}
      onPress={() => printPage(html)}
      buttonStyle={[globalStyles.border1, globalStyles.bgWhite, style]}
      titleStyle={{ fontSize: theme.typography.size.size6 }}
    />
  )
}
