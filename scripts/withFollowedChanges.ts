import { AndroidConfig, type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins'

const NAME = 'android:configChanges'

/**
 * Changes of the phone that the running app follows. At any other Android takes its screens down and
 * draws them anew: what was half filled in is gone.
 */
const withFollowedChanges: ConfigPlugin<string[]> = (config, changes) =>
  withAndroidManifest(config, changed => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(changed.modResults)
    activity[NAME] = [...new Set([...(activity[NAME]?.split('|') ?? []), ...changes])].join('|')
    return changed
  })

export default withFollowedChanges
