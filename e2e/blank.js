// The least that an app with our libraries can be: it draws copies of the app's screens from plain views.
import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { FlashList } from '@shopify/flash-list'
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { registerRootComponent } from 'expo'
import { createElement, useEffect, useState } from 'react'
import { flushSync } from 'react-dom'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { loadFonts } from '../src/platform/fonts'

const Stack = createNativeStackNavigator()
const queryClient = new QueryClient()
const options = { headerShown: false }

const KINDS = { Pressable, Text, View }

function elementOf({ html, rows, kind, classes, style, parts }) {
  if (html) return <div style={{ display: 'contents' }} dangerouslySetInnerHTML={{ __html: html }} />
  if (rows) {
    // At random, or the list might recycle rows for their like.
    const data = Array.from({ length: 1000 }, () => draw(rows[Math.floor(Math.random() * rows.length)]))
    return <FlashList data={data} renderItem={({ item }) => item} />
  }
  const look = StyleSheet.create({ classes: { $$css: true, classes } }).classes
  return createElement(KINDS[kind], { style: [look, style] }, ...parts.map(draw))
}

const drawn = new Map()

/** What stays the same from one screen or row to the next is the same element, so that React passes over it. */
function draw(part) {
  if (typeof part === 'string') return part
  const key = JSON.stringify(part)
  if (!drawn.has(key)) drawn.set(key, elementOf(part))
  return drawn.get(key)
}

const { screens = [], look = '' } = globalThis
document.head.append(Object.assign(document.createElement('style'), { textContent: look }))
loadFonts()

function Home() {
  const [screen, setScreen] = useState(0)
  useEffect(() => {
    globalThis.show = (number) => flushSync(() => setScreen(number))
  }, [])
  return <View style={{ flex: 1 }}>{screens[screen]?.map(draw)}</View>
}

registerRootComponent(() => (
  <QueryClientProvider client={queryClient}>
    <NavigationContainer>
      <Stack.Navigator screenOptions={options}>
        <Stack.Screen name="Home" component={Home} />
      </Stack.Navigator>
    </NavigationContainer>
  </QueryClientProvider>
))
