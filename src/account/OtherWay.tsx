import { View, type ViewStyle } from 'react-native'
import { Link } from '@/ui/controls/Link'
import { Text } from '@/ui/controls/Text'

type OtherWayProps = { question: string; answer: string; onPress: () => void }

/** "No account yet? Create one": leads from one entry screen to the other. */
export const OtherWay = ({ question, answer, onPress }: OtherWayProps) => (
  <View style={styles.row}>
    <Text size="size6" color="default" text={question} />
    <Link text={answer} weight="semibold" onPress={onPress} />
  </View>
)

const styles = {
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 4, marginTop: 24 },
} satisfies Record<string, ViewStyle>
