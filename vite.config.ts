import { defineConfig, type Plugin } from 'vite'
import { answers } from './dev/answers'
import { chunks } from './dev/chunks'
import { kit } from './dev/content/kit'
import { tables } from './dev/content/plugin'
import { features } from './dev/features'
import { fonts } from './dev/fonts/plugin'
import { content } from './dev/gallery/content'
import { rows } from './dev/rows'
import { skins } from './dev/skins/plugin'

/**
 * For the built game the bundler reads TypeScript by itself: it then writes the value of an enum's member where its name
 * stood, and leaves the enum out. From Vite's own step it would get plain JavaScript, in which an enum is an object like any
 * other.
 */
const enums: Plugin = { name: 'enums', apply: 'build', config: () => ({ oxc: false }) }

export default defineConfig({
  plugins: [fonts(), features(), answers(), rows(), skins(), tables(), content(), kit(), chunks(), enums],
  worker: { format: 'es', plugins: () => [kit()] },
  base: './',
  cacheDir: '.cache/vite',
  server: { watch: { ignored: ['**/.cache/**', '**/dist/**', '**/shots/**'] } },
  optimizeDeps: { noDiscovery: true, include: ['pixi.js', 'pixi.js/browser'] },
  build: {
    target: ['chrome87', 'safari15'],
    reportCompressedSize: false,
    chunkSizeWarningLimit: 1200,
    modulePreload: { polyfill: false },
    rolldownOptions: {
      // Old browsers get the fields of classes as plain assignments. A tsconfig would overrule that.
      tsconfig: false,
      transform: { assumptions: { setPublicClassFields: true } },
      // Views can be opened by name even where a layout names them too.
      checks: { ineffectiveDynamicImport: false },
    },
  },
})
