import { resolve } from 'node:path'
import { serveBuild } from './staticServer.ts'

// node scripts/serveBuild.ts [folder] [port]
const [folder = 'dist/web', port = '8080'] = process.argv.slice(2)
await serveBuild(resolve(folder), Number(port))
console.log(`The browser build is at http://localhost:${port}`)
