/*
 * Draws a footer with one button that says how many are chosen, or nothing at all for a count of
 * 0.
 */
import { useT } from '@/i18n'
import { Button, Footer, globalStyles } from '@/ui'

/** Stands below the list while somebody is chosen. */
export function SendBar({ count, onSend }: { count: number; onSend: () => unknown }) {
  const t = useT()
  if (!count) return null
  // A count of 1 leaves the noun as translated, and from 2 on an `s` is added.
  return (
    <Footer>
      <Button
        newDesignStytem
        title={`${t('brv_label_send_to')} ${count} ${t('brv_label_talent_lower')}${count > 1 ? 's' : ''}`}
        containerStyle={globalStyles.width100}
        onPress={onSend}
      />
    </Footer>
  )
}
