import NetInfo from '@react-native-community/netinfo'
import { onlineManager } from '@tanstack/react-query'

/** Tells the cache of server data when the device is online again: what failed meanwhile is then read anew. */
export const followConnection = () =>
  onlineManager.setEventListener((setOnline) =>
    NetInfo.addEventListener(({ isConnected }) => setOnline(isConnected !== false)),
  )
