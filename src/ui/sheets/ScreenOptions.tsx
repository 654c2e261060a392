/*
 * Lists the given options in one card on a transparent bottom panel, with a separate cancel card
 * below. Pressing an option calls its own `onPress` and nothing more, so the parent also has to
 * clear `show` if the choice is to close the list.
 */
import { ScrollView, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useT } from '@/i18n'
import { CardItem, CardWrapper } from '../controls/Card'
import { Text } from '../controls/Text'
import { Touchable } from '../controls/Touchable'
import { BottomModal } from './BottomModal'

/**
 * `id` serves as the React key and has to be unique within the list; `styles` is laid over the
 * look of the title's text.
 */
export type ScreenOption = { id: string | number; title: string; onPress: () => void; styles?: StyleProp<TextStyle> }

export type ScreenOptionsProps = {
  show?: boolean
  /** The user asks to close it; the parent then sets `show` to false. */
  onClose?: () => void
  options?: readonly ScreenOption[]
}

/** A few options at the bottom edge, with a way out below them. */
export function ScreenOptions({ show, onClose = () => {}, options = [] }: ScreenOptionsProps) {
  const t = useT()
  // The inset is added to a fixed gap under the cancel card: an inset of 34 gives a padding of 44.
  const { bottom } = useSafeAreaInsets()
  // An empty list leaves the cancel card alone, without an empty card above it.
  return (
    <BottomModal
      show={show}
      onClose={onClose}
      label={t('brv_label_options')}
      style={[styles.panel, { paddingBottom: bottom + 10 }]}
    >
      {options.length ? (
        <CardWrapper style={styles.card}>
          <ScrollView bounces={false}>
            {options.map(({ id, title, onPress, styles: look }, index) => (
              <Option key={id} title={title} onPress={onPress} look={look} isLast={index === options.length - 1} />
            ))}
          </ScrollView>
        </CardWrapper>
      ) : null}
      <CardWrapper style={[styles.card, styles.cancel]}>
        <Option title={t('brv_label_cancel')} onPress={onClose} isLast />
      </CardWrapper>
    </BottomModal>
  )
}

type OptionProps = { title: string; onPress: () => void; look?: StyleProp<TextStyle>; isLast: boolean }

const Option = ({ title, onPress, look, isLast }: OptionProps) => (
  <Touchable onPress={onPress} hitSlop={0}>
    <CardItem isLastItem={isLast} style={styles.option}>
      <Text size="size5" weight="semibold" color="default" align="center" style={look}>
        {title}
      </Text>
    </CardItem>
  </Touchable>
)

/**
 * No height is passed on, so the panel is as high as its content, up to half of the room. Beyond
 * that the options' card shrinks and its list scrolls, while `cancel` keeps its full height.
 */
const styles = {
  panel: { maxHeight: '50%', paddingHorizontal: 10, gap: 8, backgroundColor: 'transparent', boxShadow: 'none' },
  card: { width: '100%', flexShrink: 1, borderRadius: 14 },
  cancel: { flexShrink: 0 },
  option: { minHeight: 54, justifyContent: 'center' },
} satisfies Record<string, ViewStyle>
