import { exportApp } from './expo.ts'
import { buildForWeb } from './webBuild.ts'

// node scripts/build.ts [web|native]: the browser build, the Android and iOS bundles, or both.
const wished = process.argv[2]
if (wished !== 'native') await buildForWeb('dist/web')
if (wished !== 'web') await exportApp(['android', 'ios'], 'dist/native')
