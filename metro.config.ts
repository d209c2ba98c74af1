import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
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

/** What the home screen is drawn with. It runs while the PIN code is typed, and not once it is right. */
const HOME = [
  'src/app/AppNavigator.tsx',
  'src/modules/home/{components,screens}/*.tsx',
  'node_modules/@react-navigation/{bottom-tabs,elements}/lib/module/**/*.js',
]
const blockList = Object.fromEntries(
  globSync(HOME, { cwd: root }).map(file => [join(root, file), true as const]),
)

const SCRIPT = /\.[cm]?[jt]sx?$/
const IMPORT = /(^|[;}])\s*(import|export)[\s{*"']/m
const known = new Map<string, boolean>()

function isModule(file: string) {
  const answer = known.get(file) ?? (SCRIPT.test(file) && IMPORT.test(readFileSync(file, 'utf8')))
  known.set(file, answer)
  return answer
}

export default {
  ...config,
  // The build's settings are written into the bundle but are no part of the cache's key by
  // themselves: without this, a build with other settings would silently keep the old ones.
  cacheVersion: JSON.stringify(getConfig(root).exp.extra),
  transformer: {
    ...(config.transformer as object),
    /** A module runs when it is first used, not all of them before the first screen. */
    getTransformOptions: async () => ({
      transform: { experimentalImportSupport: true, inlineRequires: { blockList } },
    }),
  },
  resolver: {
    ...config.resolver,
    /**
     * Such a late import no longer looks like one, and would get the build that a package has for
     * `require`, beside the one for `import` that others get: two copies of a store or a context.
     */
    resolveRequest: (context, name, platform) =>
      context.resolveRequest(
        { ...context, isESMImport: context.isESMImport || isModule(context.originModulePath) },
        name,
        platform,
      ),
  } satisfies typeof config.resolver,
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
