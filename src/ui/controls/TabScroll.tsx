import { useEffect, useRef, useState, type ReactNode } from 'react'
import { ScrollView, type LayoutRectangle } from 'react-native'

type TabScrollProps = {
  /** Of the chosen tab, once it is known. */
  place: LayoutRectangle | undefined
  children: ReactNode
}

/** Lets a row of tabs scroll sideways, and keeps the chosen one in sight with its neighbours. */
export function TabScroll({ place, children }: TabScrollProps) {
  const scroll = useRef<ScrollView>(null)
  const hasStarted = useRef(false)
  const [width, setWidth] = useState(0)
  const [contentWidth, setContentWidth] = useState(0)

  useEffect(() => {
    if (!place || !width || !contentWidth) return
    scroll.current?.scrollTo({ x: offsetOf(place, width, contentWidth), animated: hasStarted.current })
    hasStarted.current = true
  }, [place, width, contentWidth])

  return (
    <ScrollView
      ref={scroll}
      horizontal
      bounces={false}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onContentSizeChange={setContentWidth}
      style={{ flexGrow: 0 }}
      contentContainerStyle={{ flexGrow: 1 }}
    >
      {children}
    </ScrollView>
  )
}

/** Puts the tab into the middle, as far as there is something to scroll: iOS would go beyond the ends. */
export function offsetOf(tab: { x: number; width: number }, width: number, contentWidth: number) {
  const centred = tab.x + (tab.width - width) / 2
  return Math.max(0, Math.min(centred, contentWidth - width))
}
