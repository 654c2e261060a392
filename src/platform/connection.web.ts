/** In the browser the cache of server data listens by itself, to the network and to whether the page is visible. */
export const followConnection = () => {}
