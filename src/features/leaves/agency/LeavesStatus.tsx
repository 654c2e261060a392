/*
 * Shows a modal with sample figures for leave: a block for each customer and in it a ring for each
 * kind of leave. Everything drawn comes from the constants below, without a query, and
 * `ExampleNote` stands above the blocks. Whether the modal is open is up to the caller.
 */
import { ScrollView, View, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Avatar, BottomModal, ExampleNote, globalStyles, ProgressRing, Text, theme } from '@/ui'

const { red3, green3, yellow3 } = theme.colors.palettes

/** The server tells nothing of this yet: an example of what it will show. */
const KINDS = [
  { key: 'holidays', color: red3, text: '24/48' },
  { key: 'sickleaves', color: green3, text: '12/48' },
  { key: 'unpaid', color: yellow3, text: '1/24' },
]
/**
 * The names double as React keys, so they have to differ from each other.
 */
const CUSTOMERS = ['Maja Lind', 'Oskar Strand', 'Elin Vik']

/**
 * Both are optional: without `modalVisible` the modal stays closed, and without `setModalVisible`
 * a request to close it changes nothing.
 */
type LeavesStatusProps = { modalVisible?: boolean; setModalVisible?: (isVisible: boolean) => void }

/** How much leave each customer has granted. */
export function LeavesStatus({ modalVisible = false, setModalVisible }: LeavesStatusProps) {
  const t = useT()
  const title = t('brv_label_leave_status')
  // The header stands outside the scroll view and so stays in place while the blocks move. The
  // text in a ring is hidden from screen readers because the ring's label already says it,
  // together with the customer's name.
  return (
    <BottomModal show={modalVisible} onClose={() => setModalVisible?.(false)} height="70%" label={title}>
      <View style={styles.header}>
        <Text accessibilityRole="header" size="size4" color="blue5" text={title} />
      </View>
      <ExampleNote />
      <ScrollView contentContainerStyle={styles.content}>
        {CUSTOMERS.map((name) => (
          <View key={name} style={globalStyles.gap16}>
            <View style={styles.line}>
              <Text size="size6" color="light" text={t('brv_label_by')} />
              <Avatar size={32} />
              <Text size="size6" weight="bold" color="default" text={name} />
            </View>
            <View style={styles.line}>
              {KINDS.map(({ key, color, text }) => (
                <ProgressRing
                  key={key}
                  accessibilityLabel={`${name}, ${text}`}
                  parts={[{ percent: 25, color }]}
                  size={90}
                  thickness={4}
                  restColor={theme.colors.background.dark}
                >
                  <Text aria-hidden size="size6" weight="bold" color="default" text={text} />
                </ProgressRing>
              ))}
            </View>
          </View>
        ))}
      </ScrollView>
    </BottomModal>
  )
}

/**
 * `paddingBottom` overrides the general padding of 16 on that side, which leaves room below the
 * last block.
 */
const styles = {
  header: { ...globalStyles.bgWhite, ...globalStyles.borderBottom1, alignItems: 'center', padding: 16 },
  content: { gap: 24, padding: 16, paddingBottom: 100 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
} satisfies Record<string, ViewStyle>
