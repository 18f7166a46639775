import type { Plugin } from 'vite'

const START = 'OZLANG_START'

/**
 * Puts the tables beside the page: in json/, and in traditional Chinese in tw/json/. The game's page fetches the first
 * ones together with its script.
 */
export const tables = (): Plugin => ({
  name: 'tables',
  apply: 'build',
  buildStart: async () => (await import('./tables')).refuse_broken(),
  async transformIndexHtml(_html, { path }) {
    if (path !== '/index.html') return
    const [{ table_file }, { VERSION }] = await Promise.all([import('./tables'), import('../../src/boot/channel')])
    const versions: string[][] = JSON.parse(table_file('JSONVER') ?? '').data
    const texts = versions.find(([name]) => name === START)?.[1]
    return [`JSONVER.json?v=${VERSION.OZ_VERSION}`, `${START}.json?v=${texts}`].map((file) => ({
      tag: 'link',
      attrs: { rel: 'preload', as: 'fetch', crossorigin: true, href: `json/${file}` },
    }))
  },
  async generateBundle() {
    const { built_files, traditional_file } = await import('./tables')
    for (const [name, text] of Object.entries(built_files())) {
      this.emitFile({ type: 'asset', fileName: `json/${name}.json`, source: text })
      this.emitFile({ type: 'asset', fileName: `tw/json/${name}.json`, source: traditional_file(name, text) })
    }
  },
})
