/*
 * Draws a single centred text on a see-through dark ground, nearly as wide as the window.
 */
import { Dimensions, View } from 'react-native'
import { Text } from '../controls/Text'

/** A dark pill with one line of news. */
export function TomatoToast({ text }: { text?: string }) {
  return (
    <View style={[styles.pill, { width: Dimensions.get('window').width - 15 }]}>
      <Text size="size5" color="white" align="center">
        {text}
      </Text>
    </View>
  )
}

/**
 * Holds only what is fixed; the width is measured anew at each render, 375 in a window of 390.
 */
const styles = {
  pill: {
    minHeight: 40,
    paddingVertical: 8,
    paddingHorizontal: 16,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: 'rgba(1,1,1,0.7)',
  },
} as const
