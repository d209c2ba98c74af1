import { readFileSync, rmSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { exportApp } from './expo.ts'

/** More of them gain nothing: the processor has other things to do meanwhile. */
const PARTS = 4
/** Lets the browser compile everything in the file while it is still coming, not at first use. */
const HINT = '//# allFunctionsCalledOnLoad\n'

const SCRIPT = /<script src="([^"]*)\.js" defer><\/script>/g

/** Where the module begins that begins nearest to a place: some are a sixth of the script long. */
function nearestModule(script: string, place: number) {
  const before = script.lastIndexOf('\n__d(', place) + 1
  const after = script.indexOf('\n__d(', place) + 1
  return after && after - place < place - before ? after : before
}

/**
 * Divides the script that the app starts with anew, into parts of one size. A browser compiles several
 * side by side, each beside the page's own work. Every line defines one module, and the last ones run
 * the first of them.
 */
function divideEntry(folder: string) {
  const page = join(folder, 'index.html')
  const html = readFileSync(page, 'utf8')
  const names = [...html.matchAll(SCRIPT)].map(([, name = '']) => name)
  const entry = names.at(-1)
  if (!entry) throw new Error('The page starts no script that could be divided')

  const files = names.map(name => join(folder, `${name}.js`))
  const script = files.map(file => readFileSync(file, 'utf8')).join('\n')
  const tags: string[] = []
  let start = 0
  for (let part = 1; part <= PARTS; part++) {
    const end = part < PARTS ? nearestModule(script, (script.length * part) / PARTS) : script.length
    writeFileSync(join(folder, `${entry}-${part}.js`), HINT + script.slice(start, end))
    tags.push(`<script src="${entry}-${part}.js" defer></script>`)
    start = end
  }
  for (const file of files) rmSync(file)
  writeFileSync(page, html.replaceAll(SCRIPT, '').replace('</body>', `${tags.join('')}</body>`))
}

/** Writes the browser build of the app into a folder. */
export async function buildForWeb(folder: string) {
  await exportApp(['web'], folder)
  divideEntry(folder)
}
