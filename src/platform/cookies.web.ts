/** In the browser the hosted page keeps its own cookies, which the app can't reach. */
export const clearWebViewCookies = async () => true
