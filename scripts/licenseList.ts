import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

export type License = {
  /** Such as "MIT" or "(MIT AND Apache-2.0)". */
  licenses: string
  repository?: string
  licenseUrl?: string
  parents: string
}

export type LicenseList = Record<string, License>

type Package = {
  name: string
  version: string
  license?: string | { type: string }
  repository?: string | { url: string; directory?: string }
}

const PARENT = 'ledgora'

/** What the app holds beside packages. */
const OTHER_WORKS: LicenseList = {
  'Inter@4.1': {
    licenses: 'OFL-1.1',
    repository: 'https://github.com/rsms/inter',
    licenseUrl: 'https://github.com/rsms/inter/blob/v4.1/LICENSE.txt',
    parents: PARENT,
  },
  'Material Symbols@': {
    licenses: 'Apache-2.0',
    repository: 'https://github.com/google/material-design-icons',
    licenseUrl: 'https://github.com/google/material-design-icons/blob/master/LICENSE',
    parents: PARENT,
  },
}

/** The folder of the package that a file belongs to, if it belongs to one. */
const packageFolder = (file: string) =>
  /^.*[\\/]node_modules[\\/](?:@[^\\/]+[\\/])?[^\\/]+(?=[\\/])/.exec(file)?.[0]

/** An address that a browser opens, of the short and the technical forms in use. */
function toPage(repository: string): string | undefined {
  const page = repository
    .replace(/^(git\+|github:)/, '')
    .replace(/^(git|ssh):\/\/(git@)?/, 'https://')
    .replace(/^git@([^:]+):/, 'https://$1/')
    .replace(/^([\w.-]+\/[\w.-]+)$/, 'https://github.com/$1')
    .replace(/\.git$/, '')
  return page.startsWith('http') ? page : undefined
}

function describe(folder: string): [string, License] {
  const { name, version, license, repository } = JSON.parse(
    readFileSync(join(folder, 'package.json'), 'utf8'),
  ) as Package
  const licenses = (typeof license === 'object' ? license.type : license) ?? 'UNLICENSED'
  const source = typeof repository === 'string' ? { url: repository } : repository
  const page = source && toPage(source.url)
  const file = readdirSync(folder).find(entry => /^licen[cs]e/i.test(entry))

  // In a repository of many packages nobody can tell where the text stands.
  const isOwnRepository =
    !source?.directory && /^https:\/\/github\.com\/[^/]+\/[^/]+$/.test(page ?? '')
  const licenseUrl =
    isOwnRepository && file
      ? `${page}/blob/HEAD/${file}`
      : /^[\w.-]+$/.test(licenses) && licenses !== 'UNLICENSED'
        ? `https://spdx.org/licenses/${licenses}.html`
        : page
  return [`${name}@${version}`, { licenses, repository: page, licenseUrl, parents: PARENT }]
}

/** The licences of all packages that these files come from, and of the app's other outside works. */
export function listLicenses(files: Iterable<string>): LicenseList {
  const folders = new Set<string>()
  for (const file of files) {
    const folder = packageFolder(file)
    if (folder) folders.add(folder)
  }
  const entries = [...Object.entries(OTHER_WORKS), ...[...folders].map(describe)]
  return Object.fromEntries(entries.toSorted(([a], [b]) => a.localeCompare(b, 'en')))
}
