import { useState } from 'react'
import type { TextStyle } from 'react-native'
import { useT } from '@/i18n'
import { navigate } from '@/platform/navigation'
import { LineIcon, Text, Touchable, useThemedStyles } from '@/ui'
import type { Theme } from '@/ui/theme/theme'

/** From the bottom up; the index is the tab with which the booking form opens. */
const KINDS = ['brv_label_normal_booking', 'brv_label_marketplace_booking']

/** A round button in the corner, out of which come the ways to book. */
export function NewBookingButtons() {
  const t = useT()
  const [isOpen, setIsOpen] = useState(false)
  const themed = useThemedStyles(styles, { isOpen })

  const book = (activeBookingTab: number) => {
    setIsOpen(false)
    navigate('BookingsForm', { activeBookingTab })
  }

  return (
    <>
      {isOpen
        ? KINDS.map((kind, index) => (
            <Touchable key={kind} onPress={() => book(index)} style={[themed.choice, { bottom: 95 + 75 * index }]}>
              <LineIcon name="add" size={20} color={themed.title.color} />
              <Text size="size6" weight="semibold" text={t(kind)} style={themed.title} />
            </Touchable>
          ))
        : null}
      <Touchable
        accessibilityLabel={t(isOpen ? 'brv_label_close' : 'brv_label_add')}
        aria-expanded={isOpen}
        activeOpacity={0.8}
        onPress={() => setIsOpen(!isOpen)}
        style={themed.toggle}
      >
        <LineIcon name={isOpen ? 'close' : 'add'} color={themed.sign.color} />
      </Touchable>
    </>
  )
}

const styles = ({ colors }: Theme, { isOpen }: { isOpen: boolean }) => {
  const { white, blue3 } = colors.palettes
  const floating: TextStyle = {
    position: 'absolute',
    right: 15,
    alignItems: 'center',
    justifyContent: 'center',
    boxShadow: '0 3px 10px rgba(0,0,0,0.25)',
  }
  return {
    toggle: {
      ...floating,
      bottom: 15,
      width: 56,
      height: 56,
      borderRadius: 28,
      backgroundColor: isOpen ? white : blue3,
    },
    sign: { color: isOpen ? colors.text.default : white },
    choice: {
      ...floating,
      flexDirection: 'row',
      gap: 8,
      height: 40,
      paddingHorizontal: 16,
      borderRadius: 20,
      backgroundColor: blue3,
    },
    title: { color: white },
  } satisfies Record<string, TextStyle>
}
