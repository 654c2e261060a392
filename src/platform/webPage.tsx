// A page of the hosted web application, full screen.
import { useImperativeHandle, useRef, useState } from 'react'
import { StyleSheet } from 'react-native'
import WebView from 'react-native-webview'
import type { WebPageProps } from './webPage.shared'

/** The page draws itself for a phone and doesn't zoom. */
const SET_VIEWPORT = `(function () {
  var meta = document.createElement('meta')
  meta.name = 'viewport'
  meta.content = 'width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no'
  document.head.appendChild(meta)
})(); true`

const goTo = (address: string) => `window.location = ${JSON.stringify(address)}; true`

export function WebPage({ ref, address, headers, onMessage, onLoaded, onOpenWindow }: WebPageProps) {
  const view = useRef<WebView>(null)
  // A new source would load the page again, while the user is on another one.
  const [source] = useState({ uri: address, headers })
  useImperativeHandle(ref, () => ({
    open: (next) => view.current?.injectJavaScript(goTo(next)),
    goBack() {
      view.current?.stopLoading()
      view.current?.goBack()
    },
  }))

  return (
    <WebView
      ref={view}
      style={StyleSheet.absoluteFill}
      source={source}
      javaScriptEnabled
      domStorageEnabled
      cacheEnabled={false}
      setBuiltInZoomControls={false}
      setDisplayZoomControls={false}
      scalesPageToFit={false}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data, nativeEvent.url)}
      onLoadEnd={onLoaded}
      onOpenWindow={({ nativeEvent }) => onOpenWindow(nativeEvent.targetUrl)}
      onNavigationStateChange={({ url }) => url && view.current?.injectJavaScript(SET_VIEWPORT)}
    />
  )
}
