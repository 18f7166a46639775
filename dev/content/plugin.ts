import type { Plugin } from 'vite'

/** Puts the tables beside the page: in json/, and in traditional Chinese in tw/json/. */
export const tables = (): Plugin => ({
  name: 'tables',
  apply: 'build',
  async generateBundle() {
    const [{ file_names, table_file }, { traditional }] = await Promise.all([import('./tables'), import('./texts')])
    for (const name of file_names()) {
      const text = table_file(name) ?? ''
      this.emitFile({ type: 'asset', fileName: `json/${name}.json`, source: text })
      this.emitFile({ type: 'asset', fileName: `tw/json/${name}.json`, source: traditional(text) })
    }
  },
})
