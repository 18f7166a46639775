import { defineConfig, type Plugin } from 'vite'
import { answers } from './dev/answers'
import { chunks } from './dev/chunks'
import { kit } from './dev/content/kit'
import { tables } from './dev/content/plugin'
import { features } from './dev/features'
import { fields } from './dev/fields'
import { fonts } from './dev/fonts/plugin'
import { content } from './dev/gallery/content'
import { inline } from './dev/inline'
import { rows } from './dev/rows'
import { skins } from './dev/skins/plugin'

/**
 * For the built game the bundler reads TypeScript by itself: it then writes the value of an enum's member where its name
 * stood, and leaves the enum out, unless it is read by a key that nobody knows yet, `battle_mode[mode]`. From Vite's own step
 * it would get plain JavaScript, in which an enum is an object like any other.
 */
const enums: Plugin = { name: 'enums', apply: 'build', config: () => ({ oxc: false }) }

export default defineConfig({
  plugins: [
    fonts(),
    features(),
    answers(),
    rows(),
    skins(),
    tables(),
    content(),
    inline(),
    kit(),
    chunks(),
    enums,
    fields(),
  ],
  worker: { format: 'es', plugins: () => [kit(), fields()] },
  base: './',
  cacheDir: '.cache/vite',
  server: { watch: { ignored: ['**/.cache/**', '**/dist/**', '**/shots/**'] } },
  optimizeDeps: { noDiscovery: true, include: ['pixi.js', 'pixi.js/browser'] },
  build: {
    // The game runs in older ones as well: they know the fields of classes, which a lower target would write as assignments,
    // in a tenth more code.
    target: ['chrome98', 'safari16'],
    reportCompressedSize: false,
    chunkSizeWarningLimit: 1200,
    modulePreload: { polyfill: false },
    rolldownOptions: {
      // Views can be opened by name even where a layout names them too.
      checks: { ineffectiveDynamicImport: false },
    },
  },
})
