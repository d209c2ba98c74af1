import { type ConfigPlugin, withAndroidManifest } from 'expo/config-plugins'

const VIEW = { $: { 'android:name': 'android.intent.action.VIEW' } }

/** Lets an Android app know whether another one opens addresses of these schemes. */
const withLinkQueries: ConfigPlugin<string[]> = (config, schemes) =>
  withAndroidManifest(config, changed => {
    const { queries } = changed.modResults.manifest
    for (const scheme of schemes)
      queries.push({ intent: [{ action: [VIEW], data: [{ $: { 'android:scheme': scheme } }] }] })
    return changed
  })

export default withLinkQueries
