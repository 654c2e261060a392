import { View, type ViewStyle } from 'react-native'
import { Spinner } from '@/ui'

/** Floats above what is shown already, which stays where it is. */
export const LoadingMark = () => (
  <View pointerEvents="none" style={styles.mark}>
    <Spinner />
  </View>
)

const styles = { mark: { position: 'absolute', top: '45%', alignSelf: 'center' } } satisfies Record<string, ViewStyle>
