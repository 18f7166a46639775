import type { Plugin } from 'vite'

const MODULE = 'virtual:content'

/** A module with every table and the texts, as the files that a page would fetch one by one. */
export const content = (): Plugin => ({
  name: 'content',
  resolveId: (id) => (id === MODULE ? `\0${id}` : null),
  configureServer({ watcher, environments }) {
    watcher.on('all', (_event, file) => {
      if (!/[\\/]content[\\/].*\.json$/.test(file)) return
      for (const { moduleGraph, hot } of Object.values(environments)) {
        const module = moduleGraph.getModuleById(`\0${MODULE}`)
        if (!module) continue
        moduleGraph.invalidateModule(module)
        if (!process.env.VITEST) hot.send({ type: 'full-reload', path: '/dev/gallery/view.html' })
      }
    })
  },
  async load(id) {
    if (id !== `\0${MODULE}`) return null
    const { table_file } = await import('../content/tables')
    const versions = table_file('JSONVER') ?? ''
    const [, ...rows] = JSON.parse(versions).data as string[][]
    const bundles = new Set(rows.map(([, , bundle]) => bundle))
    const names = rows.flatMap(([name = '']) => (bundles.has(name) || /^OZLANG./.test(name) ? [] : [name]))
    const files = Object.fromEntries(names.map((name) => [name, table_file(name)]))
    const code = `export const versions = ${JSON.stringify(versions)}
      export default JSON.parse(${JSON.stringify(JSON.stringify(files))})`
    // A source map of it would be five times its size.
    return { code, map: { mappings: '' } }
  },
})
