import { toLicenseRows } from './licenseRows'

const specs = { licenses: 'MIT', parents: 'ledgora' }

test.each([
  ['react@19.3.0', 'react', '19.3.0'],
  ['@scope/name@1.2.3', 'scope/name', '1.2.3'],
  ['base64-js2@1.5.1', 'base64-js2', '1.5.1'],
  ['beta@2.0.0-rc.1', 'beta', '2.0.0'],
])('%s', (key, name, version) => {
  expect(toLicenseRows({ [key]: specs })).toEqual([{ name, version, licenseSpecs: specs }])
})
