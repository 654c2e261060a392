/*
 * Draws a scrolling list of the positions in POSITIONS, with a floating button that leads to the
 * page for a new one. Touching a row opens the settings of its position and takes the data along.
 * Nothing is held in state here, so the list looks the same after a visit to either page.
 */
import Ionicons from '@expo/vector-icons/Ionicons'
import { View, type ViewStyle } from 'react-native'
import { navigate } from '@/platform/navigation'
import { ExampleNote, FloatingCircleButton, globalStyles, Page, Text, theme, Touchable } from '@/ui'
import { POSITIONS, type DemoPosition } from './content'

/** Fixed content: positions with the workforce that each day needs. */
export const Positions = () => (
  <View style={globalStyles.flex1}>
    <ExampleNote />
    <Page showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
      {POSITIONS.map((position) => (
        <PositionsTabItem key={position.id} item={position} />
      ))}
    </Page>
    <FloatingCircleButton onPressEvent={() => navigate('New Position')} />
  </View>
)

/**
 * The whole position travels as route params. PositionSettings reads its name, colour and
 * workforce from there by these same field names, so renaming one of them in DemoPosition affects
 * that page too.
 */
const PositionsTabItem = ({ item }: { item: DemoPosition }) => (
  <Touchable hitSlop={0} onPress={() => navigate('Position Settings', item)} style={styles.row}>
    <View style={[styles.color, { backgroundColor: item.assignedColor }]} />
    <View style={styles.facts}>
      <View style={[globalStyles.rowAlignCenter, globalStyles.gap8]}>
        <Text size="size5" weight="semibold" color="default" text={item.position} />
        {item.hasPCIcon ? (
          <Ionicons aria-hidden name="desktop-outline" size={16} color={theme.colors.text.light2} />
        ) : null}
      </View>
      <View style={globalStyles.row}>
        {item.workforceNeedPerDay.map(({ day, workforce }) => (
          <View key={day} style={styles.day}>
            <Text size="size5" weight="semibold" color="default" text={String(workforce)} />
            <Text size="size8" color="light2" text={day} />
          </View>
        ))}
      </View>
    </View>
  </Touchable>
)

/**
 * The wide padding below the list lets the last row scroll clear of the floating button. Each day
 * takes an equal share of the width, so the numbers of different rows stand in line whether they
 * have one digit or two.
 */
const styles = {
  list: { padding: 0, paddingBottom: 96 },
  row: { ...globalStyles.borderBottom1, ...globalStyles.bgWhite, flexDirection: 'row', gap: 12, padding: 16 },
  color: { width: 24, height: 24, borderRadius: 4 },
  facts: { flex: 1, gap: 8 },
  day: { flex: 1, alignItems: 'center' },
} satisfies Record<string, ViewStyle>
