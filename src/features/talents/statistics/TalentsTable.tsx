/*
 * Lays out the fixed talents as a table of name, working hours and overtime under a translated
 * heading row. It takes no props and holds no state, so each screen that mounts it shows the same
 * rows in the same order.
 */
import { View, type TextStyle, type ViewStyle } from 'react-native'
import { useT } from '@/i18n'
import { Avatar, globalStyles, Text } from '@/ui'
import { TALENTS } from './content'

/** The same talents wherever it stands. */
export function TalentsTable() {
  const t = useT()
  return (
    <View>
      <View style={styles.row}>
        <Text {...HEADING} text={t('brv_label_talents')} style={styles.name} />
        <Text {...HEADING} align="center" text={t('brv_label_working_hours')} style={styles.hours} />
        <Text {...HEADING} align="center" text={t('brv_label_overtime')} style={styles.overtime} />
      </View>
      {TALENTS.map(({ id, name, pool, working_hours, overtime }) => (
        <View key={id} style={styles.row}>
          <View style={[styles.name, styles.person]}>
            <Avatar shape="square" size={36} style={globalStyles.bgDark} />
            <View style={globalStyles.flex1}>
              <Text size="size6" weight="semibold" color="default" numberOfLines={1} text={name} />
              <Text size="size7" color="light2" text={`${pool} pool`} />
            </View>
          </View>
          <Text size="size6" color="default" align="center" text={`${working_hours} hrs`} style={styles.hours} />
          <Text size="size6" color="red3" align="center" text={`${overtime} hrs`} style={styles.overtime} />
        </View>
      ))}
    </View>
  )
}

/**
 * Here "as const" keeps the values as literal types instead of plain strings when they are spread
 * into Text.
 */
const HEADING = { size: 'size7', weight: 'semibold', color: 'light2' } as const

/**
 * The three widths add up to 100% and are shared by the heading and the rows, which keeps the
 * columns aligned; change them together. The type joins text and view styles because name is laid
 * on a Text as well as on a View.
 */
const styles = {
  row: {
    ...globalStyles.rowAlignCenter,
    ...globalStyles.borderBottom1,
    ...globalStyles.bgWhite,
    paddingHorizontal: 12,
    paddingVertical: 10,
  },
  name: { width: '55%' },
  hours: { width: '25%' },
  overtime: { width: '20%' },
  person: { flexDirection: 'row', alignItems: 'center', gap: 10 },
} satisfies Record<string, TextStyle & ViewStyle>
