import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'
import { painted_files } from './painted'

/**
 * Puts the tables beside the page, in json/ and in traditional Chinese in tw/json/, and an owner's pictures.
 */
export const tables = (): Plugin => ({
  name: 'tables',
  apply: 'build',
  buildStart: async () => (await import('./tables')).refuse_broken(),
  async transformIndexHtml(_html, { path }) {
    if (path !== '/index.html') return
    const [{ built_files, version_of }, { VERSION }] = await Promise.all([
      import('./tables'),
      import('../../src/boot/channel'),
    ])
    const { JSONVER: list = '' } = built_files()
    // Browsers keep each file by its address. With a number of its own a new release never meets the last one's list.
    const version = `${VERSION.OZ_VERSION}.${version_of(list)}`
    const versions: string[][] = JSON.parse(list).data
    const texts = versions.find(([name]) => name === 'OZLANG_START')?.[1]
    return [{ tag: 'script', children: `var OZ_VERSION = '${version}', OZ_TEXTS_VERSION = '${texts}'` }]
  },
  async generateBundle() {
    const { built_files, traditional_file } = await import('./tables')
    for (const file of painted_files()) this.emitFile({ type: 'asset', fileName: file, source: readFileSync(file) })
    for (const [name, text] of Object.entries(built_files())) {
      this.emitFile({ type: 'asset', fileName: `json/${name}.json`, source: text })
      this.emitFile({ type: 'asset', fileName: `tw/json/${name}.json`, source: traditional_file(name, text) })
    }
  },
})
