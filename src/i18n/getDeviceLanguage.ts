import { readDeviceLocale } from '@/platform/device'

/** Norwegian for a phone set to either form of it, English for all others. */
export const getDeviceLanguage = (): 'no' | 'en' =>
  /^(no|nn|nb)/.test(readDeviceLocale()) ? 'no' : 'en'
