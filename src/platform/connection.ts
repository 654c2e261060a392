import { onlineManager } from '@tanstack/react-query'
import { watchNetwork } from './network'

/** Tells the cache of server data when there is a network again: it then reads anew what failed meanwhile. */
export const followConnection = () => onlineManager.setEventListener(watchNetwork)
