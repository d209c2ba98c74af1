/** Where the sign-on service sends the user back to: addresses that the phone hands to the app. */
export const SIGN_ON_REDIRECT_URL = 'com.ledgora.auth://oauth'
export const SIGN_OFF_REDIRECT_URL = 'com.ledgora.auth://logout'
