import { globalStyles, LineIcon, Text, theme, Touchable } from '@/ui'

/** Adds one more to a list that is being written. */
export const AddLink = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touchable onPress={onPress} style={[globalStyles.row, globalStyles.center, globalStyles.gap4, { minHeight: 44 }]}>
    <LineIcon name="add" size={16} color={theme.colors.palettes.blue3} />
    <Text size="size6" weight="semibold" color="blue3" text={text} />
  </Touchable>
)
