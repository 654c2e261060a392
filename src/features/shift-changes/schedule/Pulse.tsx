import { useEffect, useState } from 'react'
import { Animated, Platform, StyleSheet } from 'react-native'
import { theme } from '@/ui'

const SECOND = 1000
/** The text beneath stays readable, and nobody takes the event for one that was chosen. */
const PEAK = 0.35

/** Lies over an event and comes and goes, until it is told to stay. */
export function Pulse({ isSteady }: { isSteady: boolean }) {
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const glideTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: SECOND, useNativeDriver: Platform.OS !== 'web' })
    const movement = isSteady ? glideTo(1) : Animated.loop(Animated.sequence([glideTo(PEAK), glideTo(0)]))
    movement.start()
    return () => movement.stop()
  }, [opacity, isSteady])
  return <Animated.View style={[styles.layer, { opacity }]} />
}

const styles = {
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'none', backgroundColor: theme.colors.palettes.blue3 },
} as const
