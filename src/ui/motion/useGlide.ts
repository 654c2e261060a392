/*
 * Springs one lasting animated number to each new target its component is drawn with.
 */
import { useEffect, useRef, useState } from 'react'
import { Animated, Platform } from 'react-native'

type Motion = Omit<Animated.SpringAnimationConfig, 'toValue' | 'useNativeDriver'>

const QUICK: Motion = { speed: 24, bounciness: 0 }

/** An animated number that follows `target`. It starts there without moving. */
export function useGlide(target: number, motion = QUICK) {
  const [value] = useState(() => new Animated.Value(target))
  const reached = useRef(target)

  useEffect(() => {
    // Neither the first run nor a new `motion` object alone may start a spring; only a changed
    // target does.
    if (reached.current === target) return
    reached.current = target
    Animated.spring(value, { ...motion, toValue: target, useNativeDriver: Platform.OS !== 'web' }).start()
  }, [value, target, motion])

  return value
}
