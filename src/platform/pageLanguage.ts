/** Tells the page's language to browsers and screen readers; a phone's app has none of its own. */
export const setPageLanguage = (_language: 'nb' | 'en') => {}
