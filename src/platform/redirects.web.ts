/** A small page of the app's own, which hands the address it was called with to the app. */
export const CONNECT_REDIRECT_URL = `${location.origin}/auth.html`
export const CONNECT_LOGOUT_REDIRECT_URL = CONNECT_REDIRECT_URL
