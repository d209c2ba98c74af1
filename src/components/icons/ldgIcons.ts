import createIconSetFromIcoMoon from '@expo/vector-icons/createIconSetFromIcoMoon'
import selection from './icomoon.json'

/** The app's own glyphs: three calendars and a menu sign. */
export default createIconSetFromIcoMoon(
  selection,
  selection.preferences.fontPref.metadata.fontFamily,
  require('./icomoon.ttf'),
)
