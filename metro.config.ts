import { getDefaultConfig } from 'expo/metro-config'
import { listLicenses } from './scripts/licenseList.ts'

const LICENSE_LIST = /[\\/]profile[\\/]licenseList\.json$/

const config = getDefaultConfig(import.meta.dirname)
const serialize = config.serializer.customSerializer
if (!serialize) throw new Error('The toolkit no longer brings a serializer of its own')

/** Every file that has gone into a bundle so far: a development server makes them piece by piece. */
const bundled = new Set<string>()

export default {
  ...config,
  serializer: {
    ...config.serializer,
    /** Fills in the licence list once it is known which packages the app really holds. */
    customSerializer: ((entry, preModules, graph, options) => {
      for (const file of graph.dependencies.keys()) bundled.add(file)
      for (const [file, module] of graph.dependencies) {
        if (!LICENSE_LIST.test(file)) continue
        const [{ data }] = module.output as unknown as [{ data: { code: string } }]
        const list = JSON.stringify(listLicenses(bundled))
        data.code = data.code.replace(
          /(exports\s*=\s*)\{.*\}(?=;?\s*\})/s,
          (_, start) => start + list,
        )
      }
      return serialize(entry, preModules, graph, options)
    }) satisfies typeof serialize,
  },
}
