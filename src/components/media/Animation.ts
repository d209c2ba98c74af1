import buildingElements from '../animations/buildingElements.json'
import fallbackLoader from '../animations/fallbackLoader.json'
import home from '../animations/home.json'
import homeDark from '../animations/homeDark.json'
import notificationBellDark from '../animations/notificationBellDark.json'
import notificationBellLight from '../animations/notificationBellLight.json'
import pincodeBiometrics from '../animations/pincodeBiometrics.json'
import profile from '../animations/profile.json'
import profileDark from '../animations/profileDark.json'

/** Every vector animation that the app plays. The last picture of each is its picture at rest. */
export const Animation = {
  BUILDING_ELEMENTS: buildingElements,
  FALLBACK_LOADER: fallbackLoader,
  NOTIFICATION_BELL_LIGHT_THEME: notificationBellLight,
  NOTIFICATION_BELL_DARK_THEME: notificationBellDark,
  PINCODE_BIOMETRICS: pincodeBiometrics,
  HOME: home,
  HOME_DARK: homeDark,
  PROFILE: profile,
  PROFILE_DARK: profileDark,
}
