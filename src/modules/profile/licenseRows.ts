type LicenseSpecs = {
  /** The licence as an expression, such as "MIT" or "(MIT AND Apache-2.0)". */
  licenses: string
  repository?: string
  licenseUrl?: string
  /** What depends on the package: this app. */
  parents: string
}

/** By package: "react@19.3.0", "@scope/name@1.0.0-beta.1". */
export type LicenseList = Record<string, LicenseSpecs>

/** What is read of each package: its plain name, and the figures of its version. */
export const toLicenseRows = (list: LicenseList) =>
  Object.entries(list).map(([key, licenseSpecs]) => {
    const at = key.lastIndexOf('@')
    return {
      name: key.slice(0, at).replaceAll('@', ''),
      version: /^[\d.]*/.exec(key.slice(at + 1))?.[0] ?? '',
      licenseSpecs,
    }
  })
