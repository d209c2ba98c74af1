import { appendFile, readFile } from 'node:fs/promises'
import { join } from 'node:path'
import { type ConfigPlugin, withDangerousMod } from 'expo/config-plugins'

/** A release of the Android app is shrunk and its classes renamed, but for what these rules keep. */
const withKeptNames: ConfigPlugin<string[]> = (config, rules) =>
  withDangerousMod(config, [
    'android',
    async changed => {
      const file = join(changed.modRequest.platformProjectRoot, 'app/proguard-rules.pro')
      const known = await readFile(file, 'utf8')
      const missing = rules.filter(rule => !known.includes(rule))
      await appendFile(file, missing.map(rule => `${rule}\n`).join(''))
      return changed
    },
  ])

export default withKeptNames
