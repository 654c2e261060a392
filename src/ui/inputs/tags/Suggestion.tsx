import { View } from 'react-native'
import { Text } from '../../controls/Text'
import { Touchable, type TouchableProps } from '../../controls/Touchable'
import { scaleToScreen } from '../../theme/theme'
import { useTheme } from '../../theme/ThemeContext'

type SuggestionProps = TouchableProps & { label: string; isActive?: boolean }

/** One row below a field that knows what might be typed. */
export default function Suggestion({ label, isActive = false, style, ...rest }: SuggestionProps) {
  const { background } = useTheme().colors
  return (
    <View style={[styles.row, isActive && { backgroundColor: background.darkGray }]}>
      {/* The focus stays in the text field, whose arrow keys lead through the rows. */}
      <Touchable
        role="option"
        aria-selected={isActive}
        focusable={false}
        hitSlop={0}
        {...rest}
        style={[styles.area, style]}
      >
        <Text color="default" numberOfLines={1} text={label} style={styles.label} />
      </Touchable>
    </View>
  )
}

const styles = {
  row: {
    marginRight: scaleToScreen(5),
    padding: scaleToScreen(5),
    borderRadius: scaleToScreen(3),
  },
  area: { width: '100%', padding: 5 },
  label: { fontSize: 14 },
} as const
