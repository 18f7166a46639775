import type { Plugin } from 'vite'
import { cutFonts, type Script } from './cut'

const MODULE = 'virtual:title-font/'

/** Modules with the titles' fonts for simplified or traditional texts: where each is, and what it can write. */
export const fonts = (): Plugin => ({
  name: 'fonts',
  resolveId: (id) => (id.startsWith(MODULE) ? `\0${id}` : null),
  async load(id) {
    if (!id.startsWith(`\0${MODULE}`)) return null
    const fonts = await cutFonts(id.slice(MODULE.length + 1) as Script)
    const imports = fonts.map(({ file }, place) => `import url${place} from '/${file}?url'`)
    const entries = fonts.map(
      ({ characters }, place) => `{ url: url${place}, characters: ${JSON.stringify(characters)} }`,
    )
    return `${imports.join('\n')}\nexport const fonts = [${entries.join(', ')}]`
  },
})
