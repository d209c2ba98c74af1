export const setPageLanguage = (language: 'nb' | 'en') => {
  document.documentElement.lang = language
}
