// Whether the device has a network.
import NetInfo from '@react-native-community/netinfo'

// Whether that network leads anywhere would be asked of a foreign host, once a minute.
NetInfo.configure({ reachabilityShouldRun: () => false })

/** Tells it now and at each change, until the answered function is called. A report without a value counts as none. */
export const watchNetwork = (tell: (isConnected: boolean) => void) =>
  NetInfo.addEventListener(({ isConnected }) => tell(Boolean(isConnected)))
