/** A small page of the app's own, which hands the address it was called with to the app. */
export const SIGN_ON_REDIRECT_URL = `${location.origin}/auth.html`
export const SIGN_OFF_REDIRECT_URL = SIGN_ON_REDIRECT_URL
