const { getConfig } = require('expo/config')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)
// The build's settings are written into the bundle but are no part of the cache's key by themselves:
// without this, a build with other settings would silently keep the old ones.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra)

module.exports = config
