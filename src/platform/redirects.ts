/** Where the sign-on service sends the user back to: addresses that the phone hands to the app. */
export const CONNECT_REDIRECT_URL = 'com.ledgora.auth://oauth'
export const CONNECT_LOGOUT_REDIRECT_URL = 'com.ledgora.auth://logout'
