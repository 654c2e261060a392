import { useEffect, useRef, useState } from 'react'
import { BackHandler, Linking } from 'react-native'
import { initializeOneSignal, pushEmails, useLogout } from '@/api/session'
import { log } from '@/platform/log'
import { watchNetwork } from '@/platform/network'
import { push } from '@/platform/push'
import { settings } from '@/platform/settings'
import { AsyncStorage, stored } from '@/platform/storage'
import type { WebPageHandle } from '@/platform/webPage.shared'
import { getActiveRoleName, isFrom, isJsonString, pageOfPush, type PageMessage } from './rules'

const BASE = settings.WEB_APP_BASE

const setAndSaveRoleName = (role: number) => AsyncStorage.set('activeRole', getActiveRoleName(role))

/** Keeps the hosted web application and the app in step. */
export function useWebShell() {
  const page = useRef<WebPageHandle>(null)
  const [token, setToken] = useState<string | null>()
  const [isConnected, setConnected] = useState(true)
  const lastMessage = useRef('logout')
  const handled = useRef(Promise.resolve())
  const logout = useLogout()

  useEffect(() => watchNetwork(setConnected), [])

  useEffect(() => {
    stored<string>('token').then(setToken, () => setToken(null))
    // The page has a way back of its own: leaving it would leave the app.
    const backButton = BackHandler.addEventListener('hardwareBackPress', () => true)
    return () => backButton.remove()
  }, [])

  async function signOut() {
    await logout.mutateAsync(false)
    // Only now: with its cookies the page would still be signed in.
    page.current?.goBack()
    await AsyncStorage.clear()
    setToken(null)
  }

  async function signIn({ token: next, activeRole }: PageMessage) {
    if (!next) return
    setToken(next)
    await AsyncStorage.set('token', next)
    if (activeRole) await setAndSaveRoleName(activeRole)
  }

  async function handle(message: PageMessage) {
    if (message.type === 'login') await signIn(message)
    if (message.role_id) await setAndSaveRoleName(message.role_id)
    if (message.profile) initializeOneSignal(message.profile.id, pushEmails(message.profile))
  }

  function onMessage(text: string, from: string) {
    if (!isFrom(BASE, from)) return
    const message = isJsonString(text)
    const isSignOut = text === 'logout' && lastMessage.current !== 'logout'
    if (!isSignOut && !message) return
    lastMessage.current = text
    // One after the other: a sign-out also clears what the message before it is still storing.
    handled.current = handled.current
      .then(() => (message ? handle(message) : signOut()))
      .catch((error) => log.error('The page message had no effect', error))
  }

  function handlePushOpen() {
    push.onOpened(async ({ type }) => {
      const role = (await stored<string>('activeRole')) ?? ''
      page.current?.open(pageOfPush(BASE, role, type))
    })
  }

  /** The application's own pages stay here, where its session is. Others, mail and phone numbers have apps of their own. */
  function openWindow(address: string) {
    if (isFrom(BASE, address)) page.current?.open(address)
    else Linking.openURL(address).catch((error) => log.warn('No app opens the link', error))
  }

  return {
    page,
    states: {
      isConnected,
      /** The stored token is still being read: the page waits for it. */
      isReady: token !== undefined,
      headers: { Authorization: `Bearer ${token ?? null}` },
      address: `${BASE}/auth/login`,
    },
    eventHandlers: { onMessage, handlePushOpen, openWindow },
  }
}
