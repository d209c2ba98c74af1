const mockStored = new Map<string, string>()
jest.mock('./storage', () => ({
  storage: {
    getItem: async (name: string) => mockStored.get(name) ?? null,
    setItem: async (name: string, value: string) => void mockStored.set(name, value),
    removeItem: async (name: string) => void mockStored.delete(name),
  },
}))

/** The module as a script has it that starts anew, in an app that was opened with a file. */
function startScript() {
  jest.resetModules()
  const { Linking } = require('react-native') as typeof import('react-native')
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue('content://mail/17')
  return require('./links') as typeof import('./links')
}

test('a file that opened the app is told once, until it is opened again', async () => {
  const { takeStartLink, noteStartLinkTaken } = startScript()
  expect(await takeStartLink()).toBe('content://mail/17')
  // The app is drawn anew, then its script starts anew.
  expect(await takeStartLink()).toBeNull()
  await noteStartLinkTaken()
  expect(await startScript().takeStartLink()).toBeNull()
  // Its user opens the same one on purpose.
  expect(await startScript().takeStartLink()).toBe('content://mail/17')
})
