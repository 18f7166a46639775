import type { Plugin } from 'vite'
import { cutFont, type Script } from './cut'

const MODULE = 'virtual:title-font/'

/** Modules with the titles' font for simplified or traditional texts: where it is, and what it can write. */
export const fonts = (): Plugin => ({
  name: 'fonts',
  resolveId: (id) => (id.startsWith(MODULE) ? `\0${id}` : null),
  async load(id) {
    if (!id.startsWith(`\0${MODULE}`)) return null
    const { file, characters } = await cutFont(id.slice(MODULE.length + 1) as Script)
    return `export { default as url } from '/${file}?url'\nexport const characters = ${JSON.stringify(characters)}`
  },
})
