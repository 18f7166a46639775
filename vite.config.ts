import { defineConfig } from 'vite'
import { kit } from './dev/content/kit'
import { tables } from './dev/content/plugin'
import { fonts } from './dev/fonts/plugin'
import { content } from './dev/gallery/content'
import { skins } from './dev/skins/plugin'

/** What views of every feature use: one chunk. */
const COMMON = /[\\/]src[\\/](?:engine|core|ui[\\/](?:base|buttons|cells|controls|layouts|people|text|theme|tips))[\\/]/

/** A chunk for each topic folder of a feature: src/hero/training/* becomes hero-training. */
const folder = (id: string) => /[\\/]src[\\/](\w+)[\\/](\w+)[\\/][^\\/]+$/.exec(id)?.slice(1).join('-') ?? null

export default defineConfig({
  plugins: [fonts(), skins(), tables(), content(), kit()],
  worker: { plugins: () => [kit()] },
  cacheDir: '.cache/vite',
  server: { watch: { ignored: ['**/.cache/**', '**/dist/**', '**/shots/**'] } },
  optimizeDeps: { noDiscovery: true, include: ['pixi.js', 'pixi.js/browser'] },
  build: {
    target: 'es2022',
    reportCompressedSize: false,
    chunkSizeWarningLimit: 1000,
    modulePreload: { polyfill: false },
    rolldownOptions: {
      // Views can be opened by name even where a layout names them too.
      checks: { ineffectiveDynamicImport: false },
      output: {
        codeSplitting: {
          groups: [
            { name: 'start', tags: ['$initial'], priority: 4 },
            { name: 'ui', test: COMMON, priority: 3 },
            { name: folder, test: /[\\/]common[\\/]/, debugName: 'common', priority: 2 },
            { name: folder, debugName: 'folder', priority: 1 },
          ],
        },
      },
    },
  },
})
