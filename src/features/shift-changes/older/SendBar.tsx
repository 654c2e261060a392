import { useState } from 'react'
import { Animated } from 'react-native'
import { useT } from '@/i18n'
import { Button, globalStyles, useGlide } from '@/ui'

export const BAR = 110

/** Lies over the end of the list while somebody is chosen. */
export function SendBar({ count, onSend }: { count: number; onSend: () => unknown }) {
  const t = useT()
  const translateY = useGlide(count ? 0 : BAR)
  // On its way out it still says what it said.
  const [shown, setShown] = useState(count)
  if (count && count !== shown) setShown(count)
  return (
    <Animated.View aria-hidden={!count} style={[styles.bar, { transform: [{ translateY }] }]}>
      <Button
        newDesignStytem
        disabled={!count}
        title={`${t('brv_label_send_to')} ${shown} ${t('brv_label_talent_lower')}${shown > 1 ? 's' : ''}`}
        onPress={onSend}
      />
    </Animated.View>
  )
}

const styles = {
  bar: { ...globalStyles.buttonWrapper, position: 'absolute', bottom: 0, height: BAR, alignItems: 'stretch' },
} as const
