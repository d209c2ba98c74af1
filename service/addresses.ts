/** What a build is told so that it talks to the local service answering at `origin`. */
export const serviceSettings = (origin: string) => ({
  SERVER_URL: origin,
  FUNCTIONS_URL: `${origin}/functions`,
  CONNECT_ISSUER: `${origin}/connect`,
  SNOWPLOW_URL: `${origin}/collector`,
  REMOTE_CONFIG_URL: `${origin}/remote-config`,
  HELP_URL: `${origin}/pages/help`,
  ACCESS_HELP_URL: `${origin}/pages/access`,
  PRIVACY_URL: `${origin}/pages/privacy`,
  REVIEW_URL: `${origin}/pages/review`,
  STORE_URL_ANDROID: `${origin}/pages/store`,
  STORE_URL_IOS: `${origin}/pages/store`,
})
