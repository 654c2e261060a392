import { View, type ViewStyle } from 'react-native'
import { Moving } from '../motion/Moving'
import type { Theme } from '../theme/theme'
import { useThemedStyles } from '../theme/ThemeContext'
import { Text } from './Text'
import { Touchable } from './Touchable'

type TabBarProps<Key extends string> = {
  tabs: readonly { key: Key; title: string }[]
  selected: Key
  onSelect: (key: Key) => void
}

/** Switches the pages below it: a thin line slides under the title of the one in sight. */
export function TabBar<Key extends string>({ tabs, selected, onSelect }: TabBarProps<Key>) {
  const themed = useThemedStyles(styles, { count: tabs.length, index: tabs.findIndex(({ key }) => key === selected) })
  return (
    <View role="tablist" style={themed.bar}>
      {tabs.map(({ key, title }) => (
        <Touchable
          key={key}
          role="tab"
          aria-selected={key === selected}
          hitSlop={0}
          onPress={() => onSelect(key)}
          style={themed.tab}
        >
          <Text
            size="size6"
            weight="bold"
            align="center"
            color={key === selected ? 'blue3' : 'light'}
            numberOfLines={1}
            text={title}
          />
        </Touchable>
      ))}
      <Moving style={themed.line} />
    </View>
  )
}

const styles = ({ colors }: Theme, { count, index }: { count: number; index: number }) =>
  ({
    bar: {
      flexDirection: 'row',
      backgroundColor: colors.palettes.white,
      borderBottomWidth: 1,
      borderBottomColor: colors.border.default,
    },
    tab: { flex: 1, height: 44, justifyContent: 'center', paddingHorizontal: 8 },
    line: {
      position: 'absolute',
      bottom: -1,
      left: 0,
      width: `${100 / count}%`,
      height: 1,
      backgroundColor: colors.palettes.blue3,
      transform: [{ translateX: `${100 * index}%` }],
    },
  }) satisfies Record<string, ViewStyle>
