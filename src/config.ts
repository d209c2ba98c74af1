import Constants from 'expo-constants'
import type { BuildSettings } from '../app.config'

/** The values this build was made with, under the names of its environment. */
export const config = Constants.expoConfig?.extra as BuildSettings
