import { readdirSync, readFileSync } from 'node:fs'
import { parse, resolve } from 'node:path'
import type { Plugin } from 'vite'

const MODULE = 'virtual:kit'
const FOLDER = 'content/art/kit'

/** A module with all parts of the kit by their keys: while developing, each file would be a request of its own. */
export const kit = (): Plugin => ({
  name: 'kit',
  resolveId: (id) => (id === MODULE ? `\0${id}` : null),
  load(id) {
    if (id !== `\0${MODULE}`) return null
    const parts = readdirSync(FOLDER).map((file) => {
      this.addWatchFile(resolve(FOLDER, file))
      return [`${parse(file).name}_png`, readFileSync(`${FOLDER}/${file}`, 'utf8')]
    })
    return `export default ${JSON.stringify(Object.fromEntries(parts))}`
  },
})
