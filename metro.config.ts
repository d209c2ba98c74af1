import { getConfig } from 'expo/config'
import { getDefaultConfig } from 'expo/metro-config'
import { listLicenses } from './scripts/licenseList.ts'

const LICENSE_LIST = /[\\/]profile[\\/]licenseList\.json$/
/** The list in the script that the bundler makes of that file. */
const CONTENT = /(?<=exports\s*=\s*)\{.*\}(?=\s*;?\s*\})/s

const root = import.meta.dirname
const config = getDefaultConfig(root)
const serialize = config.serializer.customSerializer
if (!serialize) throw new Error('The toolkit no longer brings a serializer of its own')

/** Every file that has gone into a bundle so far: a development server makes them piece by piece. */
const bundled = new Set<string>()

export default {
  ...config,
  // The build's settings are written into the bundle but are no part of the cache's key by
  // themselves: without this, a build with other settings would silently keep the old ones.
  cacheVersion: JSON.stringify(getConfig(root).exp.extra),
  serializer: {
    ...config.serializer,
    /** Fills in the licence list once it is known which packages the app really holds. */
    customSerializer: ((entry, preModules, graph, options) => {
      for (const file of graph.dependencies.keys()) bundled.add(file)
      for (const [file, module] of graph.dependencies) {
        if (!LICENSE_LIST.test(file)) continue
        const [{ data }] = module.output as unknown as [{ data: { code: string } }]
        if (!CONTENT.test(data.code)) throw new Error('The licence list has no place in its script')
        data.code = data.code.replace(CONTENT, () => JSON.stringify(listLicenses(bundled)))
      }
      return serialize(entry, preModules, graph, options)
    }) satisfies typeof serialize,
  },
}
