import { compareVersions, createCurrentVersion, showOptionalUpdateDialog } from './versions'

test.each([
  ['3.4.0', '3.10.0', -1],
  ['3.4.0', '3.4', 0],
  ['3.4', '3.4.1', 0],
  ['4', '3.9', 1],
  // Nothing is published yet.
  ['3.4.0', '', 1],
  ['3.x.1', '3.2.0', 1],
])('%s against %s', (a, b, order) => {
  expect(compareVersions(a, b)).toBe(order)
})

test.each(['3.4.0.512', '3.4.0-rc1.512'])('%s is version 3.4.0', readable => {
  expect(createCurrentVersion(readable)).toBe('3.4.0')
})

test('an update is offered until the user has seen it, and never to a version below the minimum', () => {
  const version = {
    currentVersion: '3.4.0',
    latestVersion: '3.5.0',
    minVersion: '3.4',
    seenVersion: '',
    showOptional: true,
  }
  expect(showOptionalUpdateDialog(version)).toBe(true)
  for (const change of [{ seenVersion: '3.5.0' }, { minVersion: '3.5' }, { showOptional: false }])
    expect(showOptionalUpdateDialog({ ...version, ...change })).toBe(false)
})
