/** In the browser the cache of server data listens by itself. */
export const followConnection = () => {}
